namespace Mollips.Drawing;

/// <summary>A cover in the paint box. As long as it lies there, all of its group is closed.</summary>
public sealed class AdCoverInfo(PaletteType type, int itemGroupIndex, int itemIndex, SceneObject adCover)
{
    public bool adActive = true;

    public PaletteType type { get; } = type;

    public int itemGroupIndex { get; } = itemGroupIndex;

    public int itemIndex { get; } = itemIndex;

    public SceneObject adCover { get; } = adCover;
}
