namespace Mollips.DecorateMode;

/// <summary>A wallpaper, with the strips that go with it.</summary>
public sealed class DecorationWallParameterSO(string tag, string picture) : DecorationParameterSO(tag, picture)
{
    /// <summary>How often the tile fits in from foot to top; 0 = as often as at its own size.</summary>
    public float RepeatY { get; init; } = 1;

    public Colour ShadingColor { get; init; } = Colour.White;

    /// <summary>The strip under the ceiling; none clears it.</summary>
    public DecorationWallEdgeParameterSO? WallEdgeSO { get; init; }

    /// <summary>None clears it.</summary>
    public DecorationBaseboardSO? BaseboardSO { get; init; }

    /// <summary>What lies over the baseboard.</summary>
    public override Sprite? Swatch => Cut(new Rect(0, 1.16f, 2.14f, 2.23f));
}
