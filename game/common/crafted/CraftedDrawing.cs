namespace Mollips;

/// <summary>A picture from the colouring book.</summary>
public sealed class CraftedDrawing : CraftedItemBase
{
    /// <summary>Number of the frame in the house in which it hangs, or -1.</summary>
    public int houseSpot = -1;

    public TemplateType drawingTemplate;

    public CraftedDrawing() => type = ItemType.Drawing;
}
