namespace Mollips.PetsRacing;

/// <summary>Builds the two windows that end a race.</summary>
static class RaceWindowTemplate
{
    public static PetsRacingWinUI BuildWin(SceneObject screen)
    {
        Image veil = AddVeil(screen);
        (SceneObject window, SceneObject sheet, Artwork? parts) = AddSheet(screen, "window-win");
        SkeletonGraphic creature = AddCreature(sheet, parts, "reactions/bodyFrontWin04");
        Image.Draw(sheet, parts?.Sprite("ribbon"));
        (SceneObject counter, Text amount, _) = RaceScreenTemplate.AddCounter(sheet);
        Put(counter, parts, "amount");
        PetsRacingWinUI win = window.Add(new PetsRacingWinUI
        {
            veil = veil,
            skeletonView = creature,
            amountText = amount,
            startParticleSounds = Sounds.AllTakes("game_ready"),
            particles = [.. AddGlitter(window, -580), .. AddGlitter(window, 580)],
        });
        AddWay(sheet, parts, "home", "ui/button-home", 1.08f, win.OnPressReturnToHome);
        Controls.Call(AddWay(sheet, parts, "next", "ui/button-next", 1.3f, win.OnPressNextLevel));
        return win;
    }

    public static PetsRacingLoseUI BuildLose(SceneObject screen)
    {
        Image veil = AddVeil(screen);
        (SceneObject window, SceneObject sheet, Artwork? parts) = AddSheet(screen, "window-lose");
        SceneObject vest = Controls.Element("life vest", sheet, Vector2.Zero);
        vest.Transform.LocalScale = new Vector3(0.67f);
        Put(vest, parts, "vest");
        foreach (Sprite part in Resources.Drawing("race/life-vest")?.Shown ?? []) Image.Draw(vest, part);
        SkeletonGraphic creature = AddCreature(sheet, parts, "reactions/bodyFrontLose01");
        Image.Draw(sheet, parts?.Sprite("ribbon"));
        AddWay(sheet, parts, "home", "ui/button-home", 1.08f, static () => GameManager.Instance!.ExitMiniGame());
        Button retry = AddWay(sheet, parts, "retry", "ui/button-retry", 1.45f, static () => GameManager.Instance!.PartialRestart());
        Controls.Call(retry);
        SceneObject face = retry.Face!.Owner;
        return window.Add(new PetsRacingLoseUI
        {
            veil = veil,
            skeletonView = creature,
            RetryNoAdButton = face.Child("icon")!,
            RetryWatchAdButton = Image.Draw(face, Resources.Sprite("ui/button-retry/icon.video")).Owner,
        });
    }

    static List<Effect> AddGlitter(SceneObject window, float x)
    {
        SceneObject place = Controls.Element("glitter", window, Vector2.Zero).At(x, 60);
        SceneObject glitter = Celebration.Burst.Copy(place);
        glitter.Transform.LocalScale = new Vector3(100);
        RaceDrawing.SetOrder(glitter, 1);
        List<Effect> effects = glitter.GetAllInChildren<Effect>(includeInactive: true);
        foreach (Effect effect in effects) effect.SortingLayer = SortingLayers.ForeGround;
        return effects;
    }

    /// <summary>Taps go through it: beside the window they lead home.</summary>
    static Image AddVeil(SceneObject screen)
    {
        SceneObject veil = Controls.Element("veil", screen, Vector2.Zero);
        veil.RectTransform.Stretch();
        return veil.Add(new Image { Sprite = Sprite.Plain, Colour = Colour.Parse("#2C6E9E") with { A = 0 }, TakesPointer = false });
    }

    /// <summary>The window opens to a size of 1, so what is larger lies on it.</summary>
    static (SceneObject Window, SceneObject Sheet, Artwork? Parts) AddSheet(SceneObject screen, string drawing)
    {
        Vector2 drawn = new(520, 352), size = new(700, 500);
        SceneObject window = Controls.Element(drawing, CloseUp.Of(screen), Vector2.Zero).At(0, 10);
        SceneObject sheet = Controls.Element("sheet", window, Vector2.Zero).At(0, 0, scale: 1.2f);
        Artwork? panel = Resources.Drawing("ui/panel"), parts = Resources.Drawing("race/" + drawing);
        foreach (string part in (string[])["base", "sheet"])
        {
            Image image = Image.Draw(sheet, panel?.Sprite(part));
            image.Edge = 66;
            image.RectTransform.Size += size - drawn;
            image.RectTransform.AnchoredPosition = new Vector2(0, part == "base" ? -14 : 0);
        }

        Image.Draw(sheet, parts?.Sprite("view"));
        Image.Draw(sheet, parts?.Sprite("land"));
        return (window, sheet, parts);
    }

    static SkeletonGraphic AddCreature(SceneObject sheet, Artwork? parts, string animation)
    {
        SceneObject place = Controls.Element("creature", sheet, Vector2.Zero);
        Put(place, parts, "creature");
        Image.Draw(place, Resources.Sprite("creatures/shadow/shadow"));
        SkeletonGraphic creature = Controls.Element("figure", place, Vector2.Zero).Add(new SkeletonGraphic("creature", "animals/cat"));
        creature.Skeleton.State.Set(0, animation, loop: true);
        return creature;
    }

    static Button AddWay(SceneObject sheet, Artwork? parts, string mark, string drawing, float scale, Action go)
    {
        SceneObject place = Controls.Element(mark, sheet, Vector2.Zero);
        place.Transform.LocalScale = new Vector3(scale);
        Put(place, parts, mark);
        return Controls.RoundButton(place, drawing, go);
    }

    static void Put(SceneObject element, Artwork? parts, string mark) =>
        element.RectTransform.AnchoredPosition = (parts?.Mark(mark) ?? default) * 100;
}
