namespace Mollips.JumperV3;

/// <summary>Builds what stands on the screen during the climb, and the windows over it.</summary>
static class DisplayTemplate
{
    static readonly Vector2 upperLeft = new(0, 1), upperRight = Vector2.One, lowerLeft = Vector2.Zero, lowerRight = new(1, 0);

    /// <summary>Gives the game its display and the pet its boosters.</summary>
    public static void Build(GameManager game, SceneObject screen)
    {
        SceneObject edges = CloseUp.OfEdges(screen), progress = Controls.Element("progress", edges, Vector2.Zero).At(80, -398, corner: upperLeft);
        (Slider bar, Image portrait, Text level) = BuildProgress(progress);
        SceneObject tokens = Controls.Element("tokens", edges, Vector2.Zero).At(-88, -88, corner: upperRight);
        Artwork? wheel = Resources.Drawing("ui/token-wheel");
        Image.Draw(tokens, wheel?.Sprite("base"));
        Image fill = Image.Draw(tokens, wheel?.Sprite("fill"));
        fill.FillsRound = true;
        Image.Draw(tokens, wheel?.Sprite("front"));
        Image.Draw(tokens, Resources.Sprite("jumper/items/token")).At(0, 0, scale: 0.8f);
        JumperUI display = game.display = new JumperUI
        {
            gameManager = game,
            jetPack = PetTemplate.AddJetpack(game),
            magnet = PetTemplate.AddMagnet(game),
            coinGenerator = PetTemplate.AddCoinGenerator(game),
            safeArea = screen,
            progressBar = bar,
            progressPortrait = portrait,
            levelText = level,
            boosterProgressWheel = tokens,
            boosterProgress = fill,
            boosterButtons =
            [
                AddBooster(Booster.JetPack, "jetpack"),
                AddBooster(Booster.Magnet, "magnet"),
                AddBooster(Booster.CoinsGenerator, "coins"),
            ],
            visualItemCollectedToBarSound = Sounds.Effect("star_land", minDelay: 0.3f),
            clickedNextLevelEventSO = JumperFunnel.ClickedNextLevel,
            clickedHomeEventSO = JumperFunnel.ClickedHome,
        };
        Controls.RoundButton(edges, "ui/button-home", display.OnClickHome).At(80, -78, corner: upperLeft);
        Arrow(Side.Left, "jumper/button-left", 148, lowerLeft);
        Arrow(Side.Right, "jumper/button-right", -148, lowerRight);
        display.watchAdItemUI = BuildOffer(game, screen);
        display.boosterRewardUI = RewardWheelTemplate.Build(
            CloseUp.Of(screen, rise: 0.4f), wheel => new BoosterRewardUI { wheel = wheel, gameManager = game });
        display.winGameUI = BuildResult(game, screen);
        screen.Add(display);

        void Arrow(Side side, string drawing, float x, Vector2 corner)
        {
            Button arrow = Controls.RoundButton(edges, drawing, () => game.ClickJumpButton((int)side));
            arrow.At(x, 132, scale: 1.75f, corner);
            arrow.Owner.Add<UIArrowButtonController>();
            display.arrows.Add(arrow.Owner);
        }

        BoosterButton AddBooster(Booster booster, string icon)
        {
            const float First = -232, Step = -128;
            Artwork? parts = Resources.Drawing("ui/button-booster");
            SceneObject place = Controls.Element(icon, edges, Vector2.Zero).At(-88, First + ((int)booster * Step), 1.15f, upperRight);
            Button button = Controls.RoundButton(place, "ui/button-booster", () => game.display.OnPressBooster((int)booster));
            Vector2 middle = (parts?.Mark("icon") ?? default) * 100;
            Image.Draw(button.Face!.Owner, Resources.Sprite("jumper/boosters/" + icon)).At(middle.X, middle.Y, scale: 0.72f);
            return new BoosterButton(button, BoosterBadge.AddTo(button, parts), place.Transform);
        }
    }

    /// <summary>Grows like the stalk: the pet's head climbs from the level's number to the blossom.</summary>
    static (Slider, Image, Text) BuildProgress(SceneObject progress)
    {
        Artwork? parts = Resources.Drawing("jumper/progress");
        Vector2 bottom = Mark("bottom"), top = Mark("top"), goal = Mark("goal");
        Image.Draw(progress, parts?.Sprite("track"));
        float length = top.Y - bottom.Y;
        SceneObject way = Controls.Element("way", progress, new Vector2(0, length)).At(0, bottom.Y + (length / 2));
        Image fill = Image.Draw(way, parts?.Sprite("fill"));
        fill.Edge = 13;
        fill.RectTransform.AnchorMin = new Vector2(0.5f, 0);
        fill.RectTransform.AnchorMax = new Vector2(0.5f, 1);
        fill.RectTransform.OffsetMin = fill.RectTransform.OffsetMin with { Y = ((fill.Sprite?.Rect.Y ?? 0) * 100) - bottom.Y };
        fill.RectTransform.OffsetMax = fill.RectTransform.OffsetMax with { Y = 0 };
        Image.Draw(progress, Resources.Sprite("jumper/blossom/flower")).At(goal.X, goal.Y, scale: 0.28f);
        SceneObject level = Controls.Element("level", progress, Vector2.Zero);
        Image.Draw(level, parts?.Sprite("level"));
        Text number = Controls.Write(level, parts?.Mark("number") ?? default, "1", 34, Controls.Milk);
        number.MostWidth = 56;
        SceneObject knob = Controls.Element("knob", way, Vector2.Zero);
        Image.Draw(knob, parts?.Sprite("knob"));
        Image portrait = Image.Draw(knob, Resources.Sprite("creatures/cat-adult/portrait"));
        portrait.At(0, 0, scale: 0.26f);
        Slider bar = way.Add(
            new Slider { Fill = fill.RectTransform, Handle = knob.RectTransform, IsUpright = true, IsInteractable = false });
        return (bar, portrait, number);

        Vector2 Mark(string name) => (parts?.Mark(name) ?? default) * 100;
    }

    static WatchAdItemUI BuildOffer(GameManager game, SceneObject screen)
    {
        SceneObject sheet = Controls.SignPanel(CloseUp.Of(screen), "ui/button-advert", new Vector2(560, 440)).At(0, 30);
        Artwork? parts = Resources.Drawing("jumper/offer");
        SceneObject tray = Controls.Element("tray", sheet, Vector2.Zero);
        Image.Draw(tray, parts?.Sprite("tray"));
        WatchAdItemUI offer = sheet.Add(new WatchAdItemUI
        {
            gameManager = game,
            _jetPackUITransforms = [Icon("jetpack")],
            _magnetUITransforms = [Icon("magnet")],
            _coinsUITransforms = [],
        });
        Controls.Call(Controls.RoundButton(sheet, "ui/button-advert", offer.OnCliCkWatchAd).At(0, -220, scale: 1.4f));
        Controls.CloseButton(sheet, offer.Close);
        return offer;

        Transform Icon(string name)
        {
            Vector2 at = (parts?.Mark(name) ?? default) * 100;
            return Image.Draw(tray, Resources.Sprite("jumper/boosters/" + name)).At(at.X, at.Y, scale: 1.3f).Transform;
        }
    }

    static WinGameUI BuildResult(GameManager game, SceneObject screen)
    {
        const float PetMiddle = 130;
        ResultTemplate result = new(CloseUp.Of(screen), new Vector2(640, 590));
        result.Sheet.At(0, 10);
        Artwork? parts = Resources.Drawing("jumper/win");
        SceneObject picture = Controls.Element("picture", result.Sheet, new Vector2(600, 320)).At(0, 33, scale: 0.93f);
        Image.Draw(picture, parts?.Sprite("stage"));
        SceneObject view = Controls.Element("view", picture, new Vector2(600, 320));
        view.RectTransform.ClipsContent = true;
        Vector2 middle = (parts?.Mark("rays") ?? default) * 100, feet = (parts?.Mark("pet") ?? default) * 100;
        SceneObject rays = Controls.Element("rays", view, Vector2.Zero).At(middle.X, middle.Y);
        Image.Draw(rays, parts?.Sprite("rays"));
        rays.Add(new Animator(new StateMachine().State("turns", new Motion(24, loops: true).Turn("", (0, 0), (24, -360)))));
        Image.Draw(picture, parts?.Sprite("clouds"));
        SceneObject place = Controls.Element("place", picture, Vector2.Zero).At(feet.X, feet.Y);
        Image.Draw(place, Resources.Sprite("jumper/blossom/flower")).At(0, 0, scale: 0.86f);
        Image.Draw(place, Resources.Sprite("creatures/shadow/shadow.white")).Colour = Colour.Parse(LeafTemplates.BlossomShade);
        Effect confetti = Controls.AddEffect(place, Effects.Celebration, 15);
        confetti.Transform.LocalPosition = new Vector3(0, PetMiddle, 0);
        SceneObject figure = Controls.Element("pet", place, Vector2.Zero).At(0, 0, scale: 1.02f);
        SkeletonGraphic pet = figure.Add(new SkeletonGraphic("creature", "animals/cat"));
        pet.Skeleton.State.Set(0, "reactions/bodyFrontWin01", loop: true);
        result.Counter.Transform.SetAsLast();
        result.AddWays(("home", game.display.OnClickHome), ("next", game.display.OnClickNext));
        return result.Sheet.Add(new WinGameUI
        {
            gameManager = game,
            petSkeletonView = pet,
            amountText = result.Amount,
            startParticles = confetti,
            startParticleSounds = Sounds.AllTakes("star_appear"),
        });
    }
}
