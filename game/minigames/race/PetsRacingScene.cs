namespace Mollips.PetsRacing;

/// <summary>The race on the river behind the garden gate.</summary>
static class PetsRacingScene
{
    public static void Build() => Build(RaceLevels.Starting);

    public static void Build(LevelScriptableObject[] levels)
    {
        (SceneObject screen, Camera camera) = MinigameScene.Build(CameraOffset.ViewHeight, touchSound: "water_drip");
        camera.Owner.Add(new CameraBrain { BlendSeconds = 1 });
        VirtualCamera view = AddView(camera.Transform.Position);
        RaceScreenTemplate hud = new(screen);
        BoosterController boosters = AddBoosters(hud.Tokens);
        new SceneObject("race").Add(new GameManager
        {
            minigameType = Minigame.PetsRacing,
            EarnCurrency = new CurrencyItem(Currencies.Star),
            racingUI = hud.Buttons,
            boosterController = boosters,
            levelGenerator = AddRiver(view, levels),
            vCam = view,
            backgroundMusic = Sounds.Music("music_race"),
            loseSound = Sounds.Effect("jingle_lose"),
            uiClick = Sounds.Effect("ui_button"),
            hintHand = hud.Hand,
            hintArrow = hud.Arrows,
            progressSlider = hud.Way,
            LosePanel = RaceWindowTemplate.BuildLose(screen),
            winUI = RaceWindowTemplate.BuildWin(screen),
            currencyText = hud.Stars,
            currencyImage = hud.Star,
            TapStartText = hud.Sign,
            HUDElements = [hud.Hud],
            backgroundLanesToggle = Off(),
        });
    }

    static VirtualCamera AddView(Vector3 from)
    {
        SceneObject eye = new("view");
        eye.Transform.Position = from;
        VirtualCamera view = eye.Add(new VirtualCamera { Framing = new Framing { Damping = 0.6f }, Confiner = new Confiner() });
        eye.Add<CameraOffset>();
        return view;
    }

    static LevelGenerator AddRiver(VirtualCamera view, LevelScriptableObject[] levels)
    {
        SceneObject river = new("river");
        LevelGenerator generator = river.Add(new LevelGenerator
        {
            startingLevelData = levels,
            repeatingLevelData = RaceLevels.Repeating,
            playerMollipTemplate = RunnerTemplates.Player,
            enemyMollipTemplate = RunnerTemplates.Rival,
            backgroundLaneTemplate = RiverTemplates.Lane,
            vCam = view,
            platformBatchSize = 16,
            platformGeneratedOn = (0, 16),
        });
        generator.SetNumberOfLanes(3);
        return generator;
    }

    static BoosterController AddBoosters(Image tokens)
    {
        SceneObject holder = new("boosters");
        holder.Add(new RacingPaddleBooster
        {
            activationSFX = Sounds.Effect("game_ready"),
            paddlingSFX = Sounds.AllTakes("water_paddle"),
            endSFX = Sounds.Effect("ui_remove"),
        });
        holder.Add(new RacingSpringBooster { template = RiverTemplates.Spring, activationSFX = Sounds.Effect("item_appear") });
        holder.Add(new RacingCoinGeneratorBooster { activationSFX = Sounds.Effect("star_appear") });
        return holder.Add(new BoosterController
        {
            boosterTokenTemplate = RiverTemplates.Token,
            boosterFillImage = tokens,
            wheelPartData =
            [
                Sector(Boosters.Paddle, "paddle", 0.45f, "#FFDC7C", 150, 1.5f),
                Sector(Boosters.Spring, "spring", 0.45f, "#8FDDD2", 150, 1.5f),
                Sector(Boosters.CoinGenerator, "stars", 0.1f, "#C6AFF6", 172, 1),
            ],
            tokenSpawnChance = 0.42f,
        });
    }

    static WheelPartData Sector(Boosters booster, string button, float share, string colour, float fromMiddle, float size) => new()
    {
        booster = booster,
        sprite = Resources.Sprite($"race/button-{button}/icon"),
        color = Colour.Parse(colour),
        amount = share,
        positionOffset = fromMiddle,
        scaleFactor = size,
    };

    /// <summary>Nothing in the game switches it on: whoever works on the river does so here, and sees the lanes.</summary>
    static Toggle Off() => new SceneObject("lanes").Add(new Toggle { IsOn = false });
}
