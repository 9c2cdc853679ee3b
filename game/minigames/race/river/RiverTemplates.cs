namespace Mollips.PetsRacing;

/// <summary>Builds what floats on the river and lies on it.</summary>
static class RiverTemplates
{
    /// <summary>All that floats, as long as its body and its floor are.</summary>
    public static readonly PlatformTemplate
        Leaf = Floating("leaf", 4.2f, 4, "leaf_jump"),
        Melon = Floating("melon", 4.3f, 4, "land_floor"),
        Duck = Floating("duck", 5.3f, 4, "duck_squeak"),
        Logs = Floating("logs", 5.2f, 5.2f, "land_floor"),
        Airbed = Floating("airbed", 5.3f, 5.2f, "land_sofa"),
        Raft = Floating("raft", 8.3f, 8.2f, "land_sofa");

    static readonly SoundItem[] steps = Sounds.AllTakes("step_soft"), bumps = MakeBumps();

    const float BodyHeight = 1.7f, FloorHeight = 0.5f, Thick = 4;

    static readonly StateMachine coinMoves = new StateMachine()
        .State("floats", new Motion(1.2f, loops: true).Move("star", (0, 0, 0), (0.6f, 0, 0.12f), (1.2f, 0, 0)))
        .To("taken").If("Destroy")
        .State("taken", new Motion(0.3f)
            .Scale("star", (0, 1, 1), (0.1f, 1.3f, 1.3f), (0.3f, 0, 0))
            .Fade("light", (0, 1), (0.3f, 0))
            .Fade("shadow", (0, 1), (0.3f, 0)))
        .To("gone").AtEnd()
        .State("gone", new Motion(1).Activate("star", (0, false)).Activate("light", (0, false)).Activate("shadow", (0, false)));

    static readonly StateMachine tokenMoves = new StateMachine()
        .State("sways", new Motion(1.6f, loops: true).Turn("token", (0, 0), (0.4f, 12), (1.2f, -12), (1.6f, 0)));

    static readonly StateMachine springMoves = new StateMachine()
        .State("waits").To("throws").On("Activate")
        .State("throws", new Motion(0.54f)
            .Move("plate", (0, 0, 0), (0.06f, 0, -0.14f), (0.14f, 0, 0.24f), (0.54f, 0, 0))
            .Scale("coil", (0, 1, 1), (0.06f, 1, 0.6f), (0.14f, 1, 1.7f), (0.54f, 1, 1)))
        .To("waits").AtEnd();

    public static Template Coin { get; } = new("coin", () =>
    {
        const float Size = 0.85f;
        SceneObject coin = LyingItem();
        RaceDrawing.Add(coin, Resources.Sprite("race/items/light"));
        SpriteRenderer star = RaceDrawing.Add(coin, null);
        star.Owner.Name = "star";
        star.Transform.LocalScale = new Vector3(Size);
        coin.Add(new Coin
        {
            animator = coin.Add(new Animator(coinMoves)),
            spriteRend = star,
            pickUpSound = Sounds.Effect("coin_pick"),
        });
        return coin;
    });

    public static Template Token { get; } = new("token", () =>
    {
        SceneObject token = LyingItem();
        SpriteRenderer picture = RaceDrawing.Add(token, Resources.Sprite("race/items/token"));
        token.Add(new Animator(tokenMoves));
        token.Add(new BoosterTokenItem { renderer = picture, pickUpSound = Sounds.Effect("token_pick") });
        return token;
    });

    public static Template Spring { get; } = new("spring", () =>
    {
        SceneObject spring = new("");
        RaceDrawing.Draw(spring, "spring", 0);
        spring.Add(new BoxCollider { Centre = new Vector3(0, 0.4f, 0), Size = new Vector3(1.6f, 0.8f, Thick), IsTrigger = true });
        spring.Add(new RacingSpring { animator = spring.Add(new Animator(springMoves)), sfx = Sounds.Effect("game_spring") });
        return spring;
    });

    /// <summary>Four shores in a row over the same water. Each level has another order.</summary>
    public static Template Tile(params string[] shores) => new("river", () =>
    {
        const float Width = 10;
        SceneObject tile = new("");
        for (int i = 0; i < shores.Length; i++)
        {
            SceneObject part = new(shores[i], tile);
            part.Transform.LocalPosition = new Vector3((i - ((shores.Length - 1) / 2f)) * Width, 0, 0);
            RaceDrawing.Draw(part, "river", RaceDrawing.Water, "water", "waves");
            RaceDrawing.Draw(part, "meadow", RaceDrawing.Water);
            RaceDrawing.Draw(part, "shore-" + shores[i], RaceDrawing.Shores, "far", "near");
        }

        BoxCollider ground = tile.Add(new BoxCollider { Size = new Vector3(shores.Length * Width, Width, 0.1f) });
        tile.Add(new BackgroundGeneration { groundCollider = ground });
        return tile;
    });

    public static Template Lane { get; } = new("lane", () =>
    {
        SceneObject lane = new("");
        RaceDrawing.Draw(lane, "river", RaceDrawing.OnWater, "lane");
        return lane;
    });

    /// <summary>What lies on a platform, above its own shadow.</summary>
    static SceneObject LyingItem()
    {
        SceneObject item = new("");
        RaceDrawing.Add(item, Resources.Sprite("race/items/shadow"), at: new Vector2(0, -0.5f));
        item.Add(new BoxCollider { Size = new Vector3(0.7f, 0.8f, Thick), IsTrigger = true });
        return item;
    }

    static PlatformTemplate Floating(string name, float bodyWidth, float floorWidth, string landing)
    {
        SoundItem[] landings = Sounds.AllTakes(landing);
        return new(new Template(name, () => BuildFloating(name, bodyWidth, floorWidth, landings)), bodyWidth);
    }

    static SceneObject BuildFloating(string name, float bodyWidth, float floorWidth, SoundItem[] landings)
    {
        SceneObject platform = new("") { Layer = GameLayers.MovingPlatform, Tag = Platform.Tag };
        Artwork? parts = Resources.Drawing("race/platform-" + name);
        SpriteRenderer wake = RaceDrawing.Add(platform, parts?.Sprite("wake")), body = RaceDrawing.Add(platform, parts?.Sprite("body"));
        SceneObject floor = new("floor", platform) { Layer = GameLayers.WalkablePlatform };
        platform.Add(new Platform
        {
            offset = parts?.Mark("feet")?.Y ?? 0,
            wake = wake,
            body = body,
            platformCollider = platform.Add(new BoxCollider { Size = new Vector3(bodyWidth, BodyHeight, Thick), IsTrigger = true }),
            walkableCollider = floor.Add(new BoxCollider
            {
                Centre = new Vector3(0, FloorHeight / 2, 0),
                Size = new Vector3(floorWidth, FloorHeight, Thick),
                IsTrigger = true,
            }),
            jumpOnSounds = landings,
            runningSounds = steps,
            hitSounds = bumps,
        });
        return platform;
    }

    /// <summary>Many meet at the same time; one bump tells it.</summary>
    static SoundItem[] MakeBumps()
    {
        SoundItem[] takes = Sounds.AllTakes("bump");
        takes[0].minDelay = 1.2f;
        return takes;
    }
}
