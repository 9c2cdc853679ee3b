namespace Mollips;

/// <summary>The small pictures that fly when something happens, by occasion: few, round and soon gone.</summary>
public static class Effects
{
    static readonly Particles upward = new()
    {
        Burst = (5, 7),
        Stagger = 0.3f,
        Life = (0.9f, 1.4f),
        Size = (0.8f, 1.2f),
        Speed = (2.2f, 3.6f),
        Direction = (35, 145),
        Drag = 1.4f,
        Radius = 0.7f,
        Flatness = 0.5f,
    };

    static readonly Particles around = new()
    {
        Life = (0.6f, 0.9f),
        Size = (0.7f, 1.1f),
        Speed = (4, 6),
        Drag = 4,
        Radius = 0.2f,
    };

    static readonly Particles cloud = new()
    {
        Burst = (3, 3),
        Life = (0.5f, 0.8f),
        Size = (0.7f, 1),
        Growth = 1.4f,
        Speed = (1.5f, 2.5f),
        Direction = (-10, 190),
        Drag = 3,
        Flatness = 0.25f,
    };

    static readonly Particles glitter = new()
    {
        Rate = 3,
        Loops = true,
        Life = (0.7f, 1.2f),
        Size = (0.4f, 0.9f),
        Radius = 1,
        Turn = 15,
    };

    /// <summary>A creature is happy.</summary>
    public static Template Joy { get; } = Make("joy", () => [upward with { Picture = Heart }]);

    /// <summary>Something has been done.</summary>
    public static Template Success { get; } = Make("success", () => [upward with { Picture = Star }]);

    /// <summary>A drawing hangs on the wall: over within a second.</summary>
    public static Template HungUp { get; } = Make("hung up", () => [upward with { Picture = Star, Stagger = 0.1f, Life = (0.6f, 0.85f) }]);

    /// <summary>A game is won; whoever owns this plays it each time.</summary>
    public static Template Celebration { get; } = Make("celebration", isWired: true, () =>
    [
        around with { Picture = Star, Burst = (4, 5), Life = (1, 1.4f), Speed = (6, 9), Radius = 0.8f },
        around with { Picture = Heart, Burst = (3, 3), Life = (1, 1.4f), Speed = (6, 9), Radius = 0.8f },
        around with { Picture = Spark, Burst = (3, 4), Life = (0.8f, 1.2f), Speed = (6, 9), Radius = 0.8f },
    ]);

    /// <summary>A token has been earned; whoever owns this plays it each time.</summary>
    public static Template Earned { get; } = Make("earned", isWired: true, () =>
    [
        around with { Picture = Star, Burst = (9, 9), Life = (0.8f, 1.2f), Speed = (5, 7) },
    ]);

    /// <summary>Feet stop or land.</summary>
    public static Template Dust { get; } = Make("dust", () => [cloud with { Picture = Puff }]);

    /// <summary>Something large comes to stand on the floor.</summary>
    public static Template Placed { get; } = Make("placed", () =>
    [
        cloud with { Picture = Puff, Burst = (9, 9), Direction = (0, 360), Size = (1.2f, 2), Speed = (2, 4), Radius = 0.8f },
    ]);

    /// <summary>A creature sleeps.</summary>
    public static Template Sleep { get; } = Make("sleep", () =>
    [
        new()
        {
            Picture = Shape("sleep"), Rate = 1 / 1.6f, Loops = true, Life = (2.4f, 2.6f), Size = (0.9f, 1.1f),
            Speed = (0.5f, 0.6f), Direction = (45, 60), Growth = 1.5f, Turn = 15,
        },
    ]);

    public static Template Bubbles { get; } = Make("bubbles", () =>
    [
        new()
        {
            Picture = Shape("bubble"), Rate = 4, Loops = true, Life = (1.6f, 2.4f), Size = (0.5f, 1.2f), Speed = (0.2f, 0.5f),
            Direction = (60, 120), Gravity = -0.3f, Radius = 1, Flatness = 0.4f,
        },
    ]);

    /// <summary>Water from above; whoever owns it turns it on and off.</summary>
    public static Template Shower { get; } = Make("shower", isWired: true, () =>
    [
        Falling with { Radius = 0.6f },
        Falling with { Radius = 0.3f },
    ]);

    /// <summary>Water on its way out.</summary>
    public static Template Flush { get; } = Make("flush", isWired: true, () =>
    [
        Welling with { Picture = Shape("drop"), Rate = 14, Life = (0.5f, 0.7f), Speed = (2, 3.5f), Gravity = 9 },
        Welling with { Picture = Shape("bubble"), Rate = 5, Life = (0.8f, 1.2f), Speed = (0.5f, 1) },
    ]);

    /// <summary>A soap bubble is gone.</summary>
    public static Template Popped { get; } = Make("popped", () =>
    [
        around with { Picture = Shape("drop"), Burst = (5, 6), Life = (0.3f, 0.5f), Size = (0.3f, 0.5f), Speed = (2, 3), Gravity = 5 },
    ]);

    /// <summary>Foam flies off whoever shakes itself.</summary>
    public static Template Suds { get; } = Make("suds", () =>
    [
        around with
        {
            Picture = Resources.Sprite("creatures/foam/foam-l"), Burst = (12, 12), Stagger = 0.7f, Life = (0.6f, 0.9f), Size = (0.3f, 0.7f),
            Speed = (4, 6), Drag = 1, Direction = (0, 180), Gravity = 9, Radius = 0.6f, BornWhole = true,
        },
    ]);

    /// <summary>A tap on a shell or a box.</summary>
    public static Template Tap { get; } = Make("tap", () => [around with { Picture = Star, Burst = (5, 6) }]);

    /// <summary>A touch that meets nothing.</summary>
    public static Template Touched { get; } = Make("touched", () =>
    [
        around with { Picture = Spark, Burst = (4, 5), Life = (0.4f, 0.6f), Size = (0.5f, 0.9f), Speed = (3, 4) },
    ]);

    /// <summary>A creature has hatched or grown, or a box has burst: over within a second. Its light belongs behind whoever comes out.</summary>
    public static Template Hatched { get; } = Make("hatched", () =>
    [
        new() { Picture = Shape("rays"), Burst = (3, 3), Life = (0.75f, 0.85f), Size = (1.8f, 2.3f), Radius = 0.1f, Stagger = 0.1f },
        around with { Picture = Star, Burst = (10, 10), Life = (0.75f, 0.95f), Size = (1, 1.4f), Speed = (7, 10), Radius = 0.6f },
    ]);

    /// <summary>A tap on an egg: crumbs jump off the shell.</summary>
    public static Template Cracked { get; } = Make("cracked", () =>
    [
        Splinters with { Picture = Shape("crumb"), Burst = (6, 8) },
        around with { Picture = Star, Burst = (4, 5) },
    ]);

    /// <summary>An egg bursts: its shell flies apart from where it stood.</summary>
    public static Template Hatching { get; } = Make("hatching", () =>
    [
        Splinters with { Picture = Shape("shell"), Burst = (9, 9), Size = (1.4f, 2.2f), Speed = (6, 9), Radius = 1.2f, BornWhole = true },
        Splinters with { Picture = Shape("crumb"), Burst = (6, 6), Speed = (4, 8), Radius = 1 },
    ]);

    /// <summary>Glitter over what can be had now, while it calls. Little stars would look as if they could be picked up.</summary>
    public static Template Buyable { get; } = Make("buyable", isWired: true, () => [glitter with { Picture = Spark, Rate = 2 }]);

    /// <summary>Glitter at the end of a bar that fills; whoever owns the bar turns it on and off.</summary>
    public static Template Filling { get; } = Make("filling", isWired: true, () =>
    [
        glitter with { Picture = Spark, Rate = 9, Life = (0.3f, 0.5f), Radius = 0.2f, Follow = true },
    ]);

    /// <summary>Glitter that rises in a beam of light; whoever owns the light turns it on and off.</summary>
    public static Template Spotlight { get; } = Make("spotlight", isWired: true, () =>
    [
        glitter with
        {
            Picture = Spark, Rate = 3, Life = (1.6f, 2.4f), Size = (0.4f, 0.8f), Radius = 2.6f, Speed = (0.4f, 0.9f), Direction = (80, 100),
        },
    ]);

    /// <summary>A pickup goes: a handful of its own picture.</summary>
    public static Template Picked { get; } = Make("picked", () => [around with { Picture = Star, Burst = (6, 6) }]);

    static Sprite? Star => Shape("star");

    static Sprite? Heart => Shape("heart");

    static Sprite? Puff => Shape("puff");

    static Sprite? Spark => Shape("spark");

    static Particles Splinters => new()
    {
        Life = (0.6f, 0.9f),
        Size = (0.6f, 1),
        Speed = (3, 5),
        Direction = (30, 150),
        Gravity = 14,
        Radius = 0.5f,
        Turn = 180,
    };

    static Particles Falling => new()
    {
        Picture = Shape("drop"),
        Rate = 14,
        Loops = true,
        Life = (0.6f, 0.8f),
        Size = (0.5f, 0.8f),
        Speed = (1, 2),
        Direction = (265, 275),
        Gravity = 6,
        Flatness = 0.1f,
        Turn = 0,
    };

    static Particles Welling => new()
    {
        Duration = 1.2f,
        Size = (0.4f, 0.8f),
        Direction = (60, 120),
        Radius = 0.3f,
        Flatness = 0.3f,
    };

    static Sprite? Shape(string name) => Resources.Sprite("ui/particles/" + name);

    static Template Make(string name, Func<Particles[]> kinds) => Make(name, isWired: false, kinds);

    /// <param name="isWired">It plays only when somebody says so.</param>
    /// <param name="kinds">The first one lies behind the others.</param>
    static Template Make(string name, bool isWired, Func<Particles[]> kinds) => new(name, () =>
    {
        SceneObject effect = new(name);
        Particles[] all = kinds();
        effect.Add(new Effect(all[0]) { PlaysByItself = !isWired });
        for (int i = 1; i < all.Length; i++)
        {
            SceneObject next = new(name, effect);
            next.Transform.LocalPosition = new Vector3(0, 0, -0.01f * i);
            next.Add(new Effect(all[i]) { PlaysByItself = !isWired });
        }

        return effect;
    });
}
