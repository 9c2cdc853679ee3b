namespace Engine;

/// <summary>Words or a number in the world, round the object's own point. It is written like <see cref="Text"/>.</summary>
public sealed class TextRenderer : Renderer, IColoured
{
    readonly Letters letters = new();
    readonly Shape shape = new();
    Colour colour = Colour.White, tint;
    bool isDirty = true;

    public string Value
    {
        get => letters.Value;
        set => Set(value);
    }

    /// <summary>In hundredths of a unit, so that a text is as large here as in a canvas.</summary>
    public float Size
    {
        get => letters.Size;
        set
        {
            letters.Size = value;
            isDirty = true;
        }
    }

    /// <summary>Where a line would be wider than this, in hundredths of a unit, all is written smaller.</summary>
    public float MostWidth { get => letters.MostWidth; init => letters.MostWidth = value; }

    public Colour Colour
    {
        get => colour;
        set
        {
            colour = value;
            isDirty = true;
        }
    }

    /// <summary>Which point of the text stands on the object: (0.5, 0.5) is its middle.</summary>
    public Vector2 Alignment
    {
        get => letters.Alignment;
        set
        {
            letters.Alignment = value;
            isDirty = true;
        }
    }

    /// <summary>How far the middle of its capitals lies above the base line, in units.</summary>
    public float MiddleHeight => Letter.Capitals / 200 * Size;

    public override Bounds WorldBounds
    {
        get
        {
            // Round the text however it is turned.
            Vector3 reach = new(letters.Measure().Length() / 100 * Vector3.Abs(Transform.WorldScale).Length());
            return new Bounds(Transform.Position - reach with { Z = 0 }, Transform.Position + reach with { Z = 0 });
        }
    }

    /// <summary>As <see cref="Value"/>, for texts that change often: nothing is allocated.</summary>
    public void Set(ReadOnlySpan<char> text) => isDirty |= letters.Set(text);

    protected internal override void Draw(DrawList list)
    {
        Colour newTint = colour * SharedMaterial.Colour;
        if (isDirty || tint != newTint)
        {
            isDirty = false;
            tint = newTint;
            shape.Clear();
            if (tint.A > 0) letters.Write(shape, default, tint, 0.01f);
        }

        shape.Draw(list, Transform, SharedMaterial);
    }
}
