namespace Engine;

/// <summary>Straight lines in a canvas, for what is measured while it is seen.</summary>
public sealed class Lines : Graphic
{
    readonly List<(Vector2 From, Vector2 To)> lines = [];

    /// <summary>How a line looks from one side to the other: with soft edges it is smooth.</summary>
    public required Sprite? Sprite { get; init; }

    public float Width { get; init; } = 2;

    public override Vector2 PreferredSize => Vector2.Zero;

    public void Clear()
    {
        lines.Clear();
        Redraw();
    }

    /// <summary>In units of the canvas, from its pivot.</summary>
    public void Add(Vector2 from, Vector2 to)
    {
        lines.Add((from, to));
        Redraw();
    }

    private protected override void Fill(Shape shape, Rect rect, Colour tint)
    {
        if (Sprite is null) return;
        uint colour = tint.Packed();
        foreach ((Vector2 from, Vector2 to) in lines) shape.AddLine(Sprite, from, to, Width, colour);
    }
}
