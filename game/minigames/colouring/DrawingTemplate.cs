namespace Mollips.Drawing;

/// <summary>A picture to colour.</summary>
/// <param name="drawing">Its areas from back to front, and their lines.</param>
/// <param name="CanvasSize">In pixels, of which a unit has 100.</param>
/// <param name="needsFrame">It gets a frame of the child's choice; else it lies in a book or on a canvas.</param>
/// <param name="adLocked">It costs an advert each time.</param>
public sealed record DrawingTemplate(string drawing, Vector2 CanvasSize, TemplateType type, bool needsFrame = false, bool adLocked = false)
{
    const string Lines = "lines";

    /// <summary>All contours: they lie on the paint, and show the picture before it is chosen.</summary>
    public Sprite? pictureFrame => Resources.Sprite($"{drawing}/{Lines}");

    public IEnumerable<Sprite> Areas => Resources.Drawing(drawing)?.Shown.Where(static sprite => sprite.Name != Lines) ?? [];
}
