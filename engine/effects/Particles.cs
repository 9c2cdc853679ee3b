namespace Engine;

/// <summary>
/// One kind of small pictures that an <see cref="Effect"/> throws out. Each is born small, grows past its size and shrinks to nothing.
/// Pairs are limits between which chance decides for each picture.
/// </summary>
public sealed record Particles
{
    public Sprite? Picture { get; init; }

    /// <summary>How many come at once when the effect begins, and at each new round of a looping one.</summary>
    public (int From, int To) Burst { get; init; }

    /// <summary>The pictures of a burst do not all come at the same moment but within so many seconds.</summary>
    public float Stagger { get; init; }

    /// <summary>How many come each second.</summary>
    public float Rate { get; init; }

    /// <summary>Seconds of a round; after it the effect has played, or begins anew.</summary>
    public float Duration { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>Seconds that one lives.</summary>
    public (float From, float To) Life { get; init; } = (1, 1);

    /// <summary>Times the picture's own size.</summary>
    public (float From, float To) Size { get; init; } = (1, 1);

    /// <summary>They are there at their full size at once, as pieces of what was whole until now.</summary>
    public bool BornWhole { get; init; }

    /// <summary>It grows to so many times its size during its life.</summary>
    public float Growth { get; init; } = 1;

    public Colour Colour { get; init; } = Colour.White;

    /// <summary>Units a second.</summary>
    public (float From, float To) Speed { get; init; }

    /// <summary>Where they fly: degrees from the right, counted to the left.</summary>
    public (float From, float To) Direction { get; init; } = (0, 360);

    /// <summary>Units a second that they fall faster each second; below 0 they rise.</summary>
    public float Gravity { get; init; }

    /// <summary>How much the air holds them back: 1 leaves a third of their speed after a second.</summary>
    public float Drag { get; init; }

    /// <summary>Each turns by some angle up to so many degrees to either side.</summary>
    public float Turn { get; init; } = 30;

    /// <summary>They are born anywhere within so many units.</summary>
    public float Radius { get; init; }

    /// <summary>Share of the height that is left of the area and of their flight: 0.2 looks like lying on the floor.</summary>
    public float Flatness { get; init; } = 1;

    /// <summary>They move along with the effect's object, as on a canvas, instead of staying behind in the world.</summary>
    public bool Follow { get; init; }
}
