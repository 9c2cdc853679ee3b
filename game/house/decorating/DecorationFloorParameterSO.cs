namespace Mollips.DecorateMode;

/// <summary>A floor covering.</summary>
public sealed class DecorationFloorParameterSO(string tag, string picture) : DecorationParameterSO(tag, picture)
{
    /// <summary>How much of the house's floor is seen from its far edge to the slab.</summary>
    const float Height = 4.603f;

    /// <summary>Tiles in a width of 20 units, however wide the room.</summary>
    public float RepeatX => 20 / (Sprite?.Size.X ?? 1);

    /// <summary>Tiles from the wall to the slab.</summary>
    public float RepeatY => Height / (Sprite?.Size.Y ?? 1);

    /// <summary>What it darkens to under the wall and, weaker, at its front.</summary>
    public Colour ShadingColor { get; init; } = Colour.White;

    /// <summary>How wide tiles are at the far edge, as a share of the near one.</summary>
    public float ScaleAtTheTop { get; init; } = 1;

    /// <summary>How far rows lean sideways.</summary>
    public float Shear { get; init; }

    public override Sprite? Swatch => Sprite is { } tile ? Cut(new Rect(0, tile.Size.Y - 1.87f, 2.5f, 1.87f)) : null;
}
