namespace Mollips.JumperV3;

/// <summary>Builds the leaves. They hang on a vine that runs through them, and move about it while it stands still.</summary>
static class LeafTemplates
{
    /// <summary>Colour of a shadow on a blossom.</summary>
    public const string BlossomShade = "#D9703C";

    static readonly Vector3 vine = new(1.25f, -0.15f, 0);

    static readonly StateMachine machine = MakeMachine();

    /// <summary>All leaves share them, so that many that roll at once are heard as one.</summary>
    static readonly SoundItem rollOut = Sounds.Effect("leaf_roll_1", minDelay: 0.1f), rollUp = Sounds.Effect("leaf_roll_2", minDelay: 0.1f);

    public static Template Normal { get; } = Make("leaf", "leaf", "#2F8677", static (animator, feet, _) =>
        new NormalPlatform { animator = animator, feet = feet });

    public static Template Blossom { get; } = Make("blossom", "flower", BlossomShade, static (animator, feet, _) =>
        new FinishPlatform { animator = animator, feet = feet });

    public static Template Dry { get; } = Make("leaf-dry", "leaf-0", "#CF6348", static (animator, feet, picture) => new CollapsingPlatform
    {
        animator = animator,
        feet = feet,
        spriteRenderer = picture,
        collapse = Pictures("leaf-dry/leaf-", 5),
        collapseTime = new Curve(new(0, 0, 1 / 0.95f, 1 / 0.95f), new(0.95f, 1, 1 / 0.95f, 1 / 0.95f)),
        leafRattleSound = Sounds.Effect("leaf_rattle"),
        leafBreakSound = Sounds.Effect("leaf_break"),
    });

    public static Template Shy { get; } = Make("leaf-shy", "leaf-0", "#7453BC", static (animator, feet, picture) => new CollapsingFastPlatform
    {
        animator = animator,
        feet = feet,
        spriteRenderer = picture,
        collapse = Pictures("leaf-shy/leaf-", 4),
        collapseTime = Curve.Through([(0, 0), (0.4f, 0.34f), (1.2f, 1)]),
        leafDownSound = rollUp,
        leafUpSound = rollOut,
    });

    public static Template Rolling { get; } = Make("leaf-roll", "leaf", "#C9536A", static (animator, feet, picture) => new OnOffPlatform
    {
        animator = animator,
        feet = feet,
        spriteRenderer = picture,
        sprites = [Picture("leaf-roll/leaf"), Picture("leaf-roll/leaf.rolled")],
        rollUpSound = rollUp,
        rollOutSound = rollOut,
    });

    /// <param name="first">The picture with which it begins.</param>
    /// <param name="shade">Its own deep tone, which a shadow on it has.</param>
    static Template Make(
        string drawing, string first, string shade, Func<Animator, Transform, SpriteRenderer, BasePlatform> build) => new("leaf", () =>
    {
        SceneObject platform = new("leaf");
        SceneObject hinge = new("hinge", platform);
        hinge.Transform.LocalPosition = vine;
        SceneObject leaf = new("picture", hinge);
        leaf.Transform.LocalPosition = -vine;
        SpriteRenderer picture = AddPicture(leaf, $"{drawing}/{first}", JumperOrder.Leaves);
        AddPicture(leaf, drawing + "/back", JumperOrder.LeafBacks);
        SceneObject feet = new("feet", leaf);
        feet.Transform.LocalPosition = new Vector3(0, BasePlatform.FeetHeight, 0);
        BasePlatform component = build(platform.Add(new Animator(machine)), feet.Transform, picture);
        component.shade = Colour.Parse(shade);
        component.jumpOnSounds = Sounds.AllTakes("leaf_jump");
        component.sproutSound = rollOut;
        platform.Add(component);
        return platform;
    });

    static StateMachine MakeMachine()
    {
        // It gives way under a landing, swings back, stays a little lower while it carries, and springs up when somebody jumps off.
        Motion jumpOn = new Motion(0.45f)
            .Turn("hinge", (0, 0), (0.1f, 3), (0.3f, -0.5f), (0.45f, 0.5f))
            .Move("hinge", (0, 0, 0), (0.1f, 0, -0.1f), (0.3f, 0, 0.01f), (0.45f, 0, -0.03f));
        Motion jumpOff = new Motion(0.4f)
            .Turn("hinge", (0, 0), (0.1f, -1.5f), (0.25f, 1), (0.4f, 0))
            .Move("hinge", (0, 0, 0), (0.1f, 0, 0.05f), (0.25f, 0, -0.02f), (0.4f, 0, 0));
        Motion breaks = new Motion(0.15f).Turn("hinge", (0, 0), (0.04f, 2), (0.08f, -2), (0.12f, 2), (0.15f, 0));
        Motion regenerate = new Motion(0.3f).Scale("hinge", (0, 0.2f, 0.2f), (0.2f, 1.08f, 1.08f), (0.3f, 1, 1));
        StateMachine states = new StateMachine().State("Rest");
        AddWays(states);
        foreach (PlatformAction action in Enum.GetValues<PlatformAction>())
        {
            states.State(action.ToString(), action switch
            {
                PlatformAction.JumpOn => jumpOn,
                PlatformAction.JumpOff => jumpOff,
                PlatformAction.Break => breaks,
                _ => regenerate,
            });
            AddWays(states);
            states.To("Rest").Blend(0.1f);
            if (action == PlatformAction.JumpOn) states.IfNot("PlayerOnPlatform");
            else states.AtEnd();
        }

        return states;

        static void AddWays(StateMachine states)
        {
            foreach (string action in Enum.GetNames<PlatformAction>()) states.To(action).On(action).Blend(0.03f);
        }
    }

    static SpriteRenderer AddPicture(SceneObject leaf, string name, JumperOrder order) =>
        new SceneObject(name, leaf).Add(new SpriteRenderer { Sprite = Picture(name), SortingOrder = (int)order });

    static Sprite? Picture(string name) => Resources.Sprite("jumper/" + name);

    static Sprite?[] Pictures(string name, int count) => [.. Enumerable.Range(0, count).Select(i => Picture(name + i))];
}
