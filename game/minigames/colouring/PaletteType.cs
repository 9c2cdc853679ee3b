namespace Mollips.Drawing;

/// <summary>The tabs of the paint box, in their order.</summary>
public enum PaletteType
{
    Color,
    Effect,
    Frame,
}
