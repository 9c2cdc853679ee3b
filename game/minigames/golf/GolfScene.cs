namespace Mollips.Golf;

/// <summary>The toy garden behind the terrace door.</summary>
static class GolfScene
{
    public static void Build()
    {
        const float ViewHeight = 4.5f;
        (SceneObject screen, Camera camera) = MinigameScene.Build(ViewHeight);
        Bodies.IgnoreLayers(GameLayers.GolfGadget, GameLayers.GolfGadget);
        Bodies.IgnoreLayers(GameLayers.GolfGadget, GameLayers.GolfTrack);
        new SceneObject("buttons").Add<InteractablesHandler>();

        SceneObject view = new("view"), guide = new("guide");
        view.Transform.Position = camera.Transform.Position;
        VirtualCamera eye = view.Add(new VirtualCamera
        {
            Size = ViewHeight,
            Framing = new Framing { Damping = 0.6f },
            Confiner = new Confiner(),
        });
        camera.Owner.Add<CameraBrain>();

        SpriteRenderer backdrop = new SceneObject("backdrop").Add(new SpriteRenderer { SortingOrder = PieceArt.Background });
        backdrop.Owner.Add(new Backdrop { camera = camera, picture = backdrop });
        Material meadow = new(Backdrop.Meadow);
        meadow.SetTexture("_MainTex", Resources.Texture("golf/meadow/meadow"));

        SceneObject edges = CloseUp.OfEdges(screen);
        Controls.RoundButton(edges, "ui/button-home", () => GameManager.Instance?.ExitMiniGame()).At(80, -78, corner: new Vector2(0, 1));
        new SceneObject("golf").Add(new GameManager
        {
            minigameType = Minigame.Golf,
            gameLevels = LevelData.LoadAll(),
            ballTemplate = BallTemplate.Ball,
            vcam = eye,
            defaultCameraFollowTransform = guide.Transform,
            backgroundSpriteRenderer = backdrop,
            backgroundRepeatingMaterial = meadow,
            backgroundNotRepeatingMaterial = Material.Standard,
            yellowButton = AddButton(edges, InteractableColor.YELLOW, 96, 110, Vector2.Zero),
            redButton = AddButton(edges, InteractableColor.RED, 96, 110, Vector2.Zero),
            greenButton = AddButton(edges, InteractableColor.GREEN, -96, 110, Vector2.UnitX),
            blueButton = AddButton(edges, InteractableColor.BLUE, -96, 110, Vector2.UnitX),
            loseUI = ResultWindows.AddLoseWindow(screen),
            winUI = ResultWindows.AddWinWindow(screen),
            mainSoundtrack = Sounds.Music("music_golf"),
            winSound = Sounds.Effect("jingle_win"),
            loseSound = Sounds.Effect("jingle_lose"),
            uiClick = Sounds.Effect("ui_button"),
        });
    }

    static SceneObject AddButton(SceneObject screen, InteractableColor color, float x, float y, Vector2 corner)
    {
        // The face shrinks towards a point below its middle, so that it also goes down.
        const float Below = 53, Size = 132;
        Artwork? parts = Resources.Drawing("golf/button-" + color.ToString().ToLowerInvariant());
        SceneObject holder = Controls.Element($"{color} button", screen, Vector2.Zero).At(x, y, corner: corner);
        SceneObject body = Controls.Element("body", holder, Vector2.Zero);
        Image.Draw(body, parts?.Sprite("glow")).TakesPointer = false;
        Image bottom = Image.Draw(body, parts?.Sprite("base"));
        SceneObject face = Controls.Element("face", bottom.Owner, Vector2.Zero).At(0, -Below - bottom.Transform.LocalPosition.Y);
        SceneObject top = Controls.Element("top", face, new Vector2(Size)).At(0, Below);
        Image.Draw(top, parts?.Sprite("face"));
        Image.Draw(top, parts?.Sprite("icon"));
        bottom.Owner.Add(new GolfButton { color = color, caller = holder.Add(new UIButtonScaler { clickAnimationEnabled = false }) });
        return holder;
    }
}
