namespace Engine;

/// <summary>
/// Words or a number in a canvas, in the game's own hand. "\n" begins a new line; after "&lt;mspace=0.6em&gt;" all signs are equally wide,
/// and after "&lt;color=#RRGGBB&gt;" they have that colour, up to "&lt;/color&gt;".
/// </summary>
public sealed class Text : Graphic
{
    readonly Letters letters = new();

    public string Value
    {
        get => letters.Value;
        set => Set(value);
    }

    /// <summary>24, 32, 42, 52 or 112; capitals are about two thirds as high.</summary>
    public float Size
    {
        get => letters.Size;
        set
        {
            letters.Size = value;
            PreferredSizeChanged();
        }
    }

    /// <summary>Where a line would be wider than this, all is written smaller.</summary>
    public float MostWidth
    {
        get => letters.MostWidth;
        set
        {
            letters.MostWidth = value;
            PreferredSizeChanged();
        }
    }

    /// <summary>A second copy in this colour right below, for milk letters on colour.</summary>
    public Colour? Shadow
    {
        get => letters.Shadow;
        set
        {
            letters.Shadow = value;
            Redraw();
        }
    }

    /// <summary>Where it stands in its rectangle: (0, 1) is the upper left.</summary>
    public Vector2 Alignment
    {
        get => letters.Alignment;
        set
        {
            letters.Alignment = value;
            Redraw();
        }
    }

    /// <summary>All figures are equally wide, so that columns of numbers stand straight.</summary>
    public bool HasEqualFigures
    {
        get => letters.HasEqualFigures;
        set
        {
            letters.HasEqualFigures = value;
            PreferredSizeChanged();
        }
    }

    /// <summary>Lines that are longer than its rectangle go on below.</summary>
    public bool Wraps { get; init; }

    /// <summary>How far the middle of its capitals lies above the base line.</summary>
    public float MiddleHeight => Letter.Capitals / 2 * Size;

    public override Vector2 PreferredSize => letters.Measure();

    internal override Vector2 PreferredSizeAt(float width) => Wraps ? letters.Measure(width) : PreferredSize;

    /// <summary>As <see cref="Value"/>, for texts that change often: nothing is allocated.</summary>
    public void Set(ReadOnlySpan<char> text)
    {
        if (letters.Set(text)) PreferredSizeChanged();
    }

    public void Set(int number)
    {
        if (letters.Set(number)) PreferredSizeChanged();
    }

    private protected override void Fill(Shape shape, Rect rect, Colour tint) => letters.Write(shape, rect, tint, wraps: Wraps);
}
