namespace Mollips.JumperV3;

/// <summary>The climb: from the garden through the clouds to the stars.</summary>
static class JumperScene
{
    /// <summary>Shares in a hundred leaves, and the levels from which they grow: something new after every few levels.</summary>
    static readonly List<SpawnTemplate<PlatformType>> platforms =
    [
        new(PlatformType.Normal, LeafTemplates.Normal),
        new(PlatformType.Collapsing, LeafTemplates.Dry, 6, startingSpawnLevel: 4),
        new(PlatformType.OnOff, LeafTemplates.Rolling, 4, startingSpawnLevel: 9),
        new(PlatformType.CollapsingFast, LeafTemplates.Shy, 4, startingSpawnLevel: 13),
        new(PlatformType.Finish, LeafTemplates.Blossom),
    ];

    /// <summary>Stars become rarer as the climbs become longer: each has a few.</summary>
    static readonly List<SpawnTemplate<PlatformItemType>> platformItems =
    [
        new(PlatformItemType.Currency, ItemTemplates.Star, 1),
        new(PlatformItemType.Currency, ItemTemplates.Star, 1, endingSpawnLevel: 9),
        new(PlatformItemType.Currency, ItemTemplates.Star, 13, endingSpawnLevel: 3),
        new(PlatformItemType.Booster, ItemTemplates.Booster, 0.3f, startingSpawnLevel: 6),
        new(PlatformItemType.BoosterToken, ItemTemplates.Token, 0.7f, startingSpawnLevel: 2),
        new(PlatformItemType.AdForBooster, ItemTemplates.Advert, 0.1f, startingSpawnLevel: 7),
    ];

    public static void Build()
    {
        (SceneObject screen, Camera camera) = MinigameScene.Build(viewHeight: 5.5f);
        GameManager game = new()
        {
            camera = camera,
            boosterSprites = [Look(Booster.JetPack, "jetpack"), Look(Booster.Magnet, "magnet"), Look(Booster.CoinsGenerator, "coins")],
            wheelPartsData =
            [
                Sector(Booster.JetPack, "jetpack", 0.7f, "#FFDC7C", 150, 0.98f),
                Sector(Booster.Magnet, "magnet", 0.2f, "#8FDDD2", 150, 0.98f),
                Sector(Booster.CoinsGenerator, "coins", 0.1f, "#C6AFF6", 172, 0.75f),
            ],
            backgroundMusic = Sounds.Music("music_climb"),
            backgroundAmbienceMusic = Sounds.Effect("bed_garden"),
            uiClick = Sounds.Effect("ui_button"),
            winSound = Sounds.Effect("jingle_win"),
            startedJumperEventSO = JumperFunnel.StartedJumper,
            clickedHomeDuringGameEventSO = JumperFunnel.ClickedHomeDuringGame,
            finishedJumperEventSO = JumperFunnel.FinishedJumper,
            startedJumperAgainEventSO = JumperFunnel.StartedJumperAgain,
        };
        game.levelGenerator = new LevelGenerator
        {
            gameManager = game,
            mainCamera = camera,
            backgroundGeneration = Scenery.Build(game),
            platforms = platforms,
            platformItems = platformItems,
        };
        PetTemplate.Build(game);
        DisplayTemplate.Build(game, screen);
        new SceneObject("game").Add(game);
        new SceneObject("level").Add(game.levelGenerator);
        FollowPet(game.player, camera);
    }

    static void FollowPet(PlayerController pet, Camera camera)
    {
        SceneObject target = new("camera target"), view = new("view");
        target.Transform.Position = pet.Transform.Position;
        view.Transform.Position = pet.Transform.Position with { Z = camera.Transform.Position.Z };
        VirtualCamera look = view.Add(new VirtualCamera { Follow = target.Transform, Framing = new Framing() });
        target.Add(new CameraTarget { player = pet, view = look });
        camera.Owner.Add<CameraBrain>().Refresh();
    }

    static BoosterSprite Look(Booster booster, string picture) =>
        new(booster, Resources.Sprite("jumper/boosters/" + picture), Resources.Sprite($"jumper/boosters/{picture}.border"));

    static WheelPartData Sector(Booster booster, string picture, float share, string colour, float distance, float scale) => new()
    {
        booster = booster,
        sprite = Resources.Sprite($"jumper/boosters/{picture}.sticker"),
        amount = share,
        color = Colour.Parse(colour),
        positionOffset = distance,
        scaleFactor = scale,
    };
}
