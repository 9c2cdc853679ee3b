namespace Mollips.Golf;

/// <summary>Builds the windows in which a game ends.</summary>
static class ResultWindows
{
    const float Middle = 20;

    public static GolfWinUI AddWinWindow(SceneObject screen)
    {
        ResultTemplate result = new(CloseUp.Of(screen), new Vector2(700, 500));
        SceneObject sheet = result.Sheet.At(0, Middle);
        Artwork? parts = Resources.Drawing("golf/win");
        SceneObject card = AddCard(sheet, parts, 48);
        Image flag = Image.Draw(card, Resources.Sprite("golf/ornaments/flag"));
        Place(flag, parts?.Mark("flag"));
        Image.Draw(flag.Owner, Resources.Sprite("ui/particles/star")).At(8, 38, scale: 0.9f);
        SceneObject snail = Controls.Element("snail", card, Vector2.Zero);
        snail.Transform.LocalPosition = ((parts?.Mark("snail") ?? default) * 100).At(0);
        snail.Add(new SkeletonGraphic("snail") { TakesPointer = false }).Skeleton.State.Set(0, "happy", loop: true);
        SceneObject ball = AddBall(card, parts, 1.35f);
        const float Hop = 20, HopTime = 0.25f;
        Tween.MoveLocalY(ball.Transform, ball.Transform.LocalPosition.Y + Hop, HopTime).Ease(Ease.SineInOut).BackAndForth();
        GolfWinUI window = sheet.Add(new GolfWinUI
        {
            collectedBoltsText = result.Amount,
            celebration = Controls.AddEffect(ball, Effects.Celebration, order: 15),
            cheers = Sounds.AllTakes("star_appear"),
        });
        AddWay(sheet, "ui/button-home", -210, window.OnClickExitButton);
        AddWay(sheet, "golf/button-again", 0, window.OnClickTryAgain);
        Call(AddWay(sheet, "ui/button-next", 210, window.OnClickNext));
        return window;
    }

    public static GolfLoseUI AddLoseWindow(SceneObject screen)
    {
        const float RibbonMiddle = 5;
        SceneObject sheet = Controls.Panel(CloseUp.Of(screen), "lost", new Vector2(700, 430), out Image ribbon).At(0, Middle);
        ribbon.Sprite = Resources.Sprite("ui/panel/title.lilac");
        Image.Draw(ribbon.Owner, Resources.Sprite("ui/panel/heart")).At(0, RibbonMiddle);
        Artwork? parts = Resources.Drawing("golf/lose");
        SceneObject card = AddCard(sheet, parts, 13);
        Image.Draw(card, parts?.Sprite("spoon"));
        SceneObject ball = AddBall(card, parts, 1.5f);
        Place(Image.Draw(ball, parts?.Sprite("hat")), parts?.Mark("hat") - parts?.Mark("ball"));
        Image.Draw(card, parts?.Sprite("jam"));
        const float Bob = 6, BobTime = 0.9f;
        Tween.MoveLocalY(ball.Transform, ball.Transform.LocalPosition.Y - Bob, BobTime).Ease(Ease.SineInOut).BackAndForth();

        GolfLoseUI window = sheet.Add<GolfLoseUI>();
        AddWay(sheet, "ui/button-home", -140, window.OnClickExitButton);
        Button retry = AddWay(sheet, "ui/button-retry", 140, window.OnClickWatchAd);
        window.advert = Image.Draw(retry.Face!.Owner, Resources.Sprite("ui/button-retry/icon.video")).Owner;
        Call(retry);
        return window;
    }

    /// <summary>The picture in the middle of a window; what else lies on it has its places there.</summary>
    static SceneObject AddCard(SceneObject sheet, Artwork? parts, float above)
    {
        SceneObject card = Controls.Element("card", sheet, Vector2.Zero).At(0, above);
        Image.Draw(card, parts?.Sprite("card"));
        return card;
    }

    static SceneObject AddBall(SceneObject card, Artwork? parts, float scale)
    {
        SceneObject place = Controls.Element("ball", card, Vector2.Zero), ball = Controls.Element("picture", place, Vector2.Zero);
        place.Transform.LocalPosition = ((parts?.Mark("ball") ?? default) * 100).At(0);
        ball.Transform.LocalScale = new Vector3(scale);
        Image.Draw(ball, Resources.Sprite("golf/ball/ball")?.Centred);
        Image.Draw(ball, Resources.Sprite("golf/ball/light")?.Centred);
        return place;
    }

    static void Place(Image picture, Vector2? mark) => picture.Transform.LocalPosition += ((mark ?? default) * 100).At(0);

    static Button AddWay(SceneObject sheet, string drawing, float x, Action go)
    {
        const float Size = 1.15f;
        return Controls.RoundButton(sheet, drawing, go).At(x, -(sheet.RectTransform.Size.Y / 2) - 5, scale: Size);
    }

    /// <summary>The way that most will take.</summary>
    static void Call(Button way)
    {
        const float Larger = 1.5f;
        way.Transform.LocalScale = new Vector3(Larger);
        Controls.Call(way);
    }
}
