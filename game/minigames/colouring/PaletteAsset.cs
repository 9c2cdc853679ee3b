namespace Mollips.Drawing;

/// <summary>What one tab of the paint box offers; only the list of its kind is filled.</summary>
public sealed class PaletteAsset
{
    public required PaletteType type;
    public List<ColorsGroup> colors = [];
    public List<EffectsGroup> effects = [];
    public List<Frame> frames = [];
}
