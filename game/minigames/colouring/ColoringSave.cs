using System.Globalization;

namespace Mollips.Drawing;

/// <summary>Makes a drawing for the house of a painted picture.</summary>
public sealed class ColoringSave : Component
{
    /// <summary>Of a saved drawing, in pixels.</summary>
    public int maxHeight = 256;

    int imageWidth, imageHeight;

    /// <param name="size">What will be on the drawing, in units.</param>
    public void CameraSetup(Vector2 size) => (imageWidth, imageHeight) = ((int)(size.X * 100), (int)(size.Y * 100));

    /// <summary>Keeps the picture and tells the house where it belongs.</summary>
    /// <param name="instructions">A destination, ";" and a <see cref="TemplateType"/>; blank for the house in general.</param>
    public void ConvertToImage(Picture picture, int pictureIndex, string instructions)
    {
        float share = (float)imageHeight / maxHeight;
        Vector2 size = new Vector2(imageWidth, imageHeight) / 100, middle = picture.Transform.Position.XY();
        Bitmap image = Photo.Take(
            Rect.Between(middle - (size / 2), middle + (size / 2)),
            (int)MathF.Round(imageWidth / share),
            (int)MathF.Round(imageHeight / share),
            picture.layers);
        (string destination, TemplateType type) = Read(instructions);
        CraftedDrawing drawing = new() { baseItemID = pictureIndex, drawingTemplate = type, itemTexture = image.Show() };
        if (CraftedItemsManager.Instance is not { } items || MinigameManager.Instance is not { } hub) return;
        int id = items.AddCraftedItem(drawing, save: true);
        hub.minigameInstructions = instructions;
        hub.AddMinigameCreation(destination, id, clear: true);
        hub.minigameRewards = string.Create(CultureInfo.InvariantCulture, $"craftedItem,{id}");
    }

    public static (string Destination, TemplateType Type) Read(string instructions)
    {
        if (string.IsNullOrWhiteSpace(instructions)) return (MinigameManager.CreationForHouseString, TemplateType.Picture);
        string[] fields = instructions.Split(';');
        bool isTyped = fields.Length > 1 && int.TryParse(fields[1], CultureInfo.InvariantCulture, out int type);
        return (fields[0], isTyped ? (TemplateType)int.Parse(fields[1], CultureInfo.InvariantCulture) : TemplateType.Picture);
    }
}
