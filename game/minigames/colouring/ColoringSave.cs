using System.Globalization;

namespace Mollips.Drawing;

/// <summary>Makes a drawing for the house of a painted picture.</summary>
public sealed class ColoringSave : CraftedPhoto
{
    /// <param name="size">What will be on the drawing, in units.</param>
    public void CameraSetup(Vector2 size) => (imageWidth, imageHeight) = ((int)(size.X * 100), (int)(size.Y * 100));

    /// <param name="instructions">A destination, ";" and a <see cref="TemplateType"/>; blank for the house in general.</param>
    public void RenderImage(Picture picture, int pictureIndex, string instructions) =>
        Take(picture.Transform.Position.XY(), picture.layers, image => ConvertToImage(image, pictureIndex, instructions));

    public static (string Destination, TemplateType Type) Read(string instructions)
    {
        if (string.IsNullOrWhiteSpace(instructions)) return (MinigameManager.CreationForHouseString, TemplateType.Picture);
        string[] fields = instructions.Split(';');
        return fields.Length > 1 && int.TryParse(fields[1], CultureInfo.InvariantCulture, out int type)
            ? (fields[0], (TemplateType)type)
            : (fields[0], TemplateType.Picture);
    }

    /// <summary>Saves it as a drawing and tells the house where it belongs.</summary>
    static void ConvertToImage(Bitmap image, int pictureIndex, string instructions)
    {
        (string destination, TemplateType type) = Read(instructions);
        CraftedDrawing drawing = new() { baseItemID = pictureIndex, drawingTemplate = type, itemTexture = image.Show() };
        if (CraftedItemsManager.Instance is not { } items || MinigameManager.Instance is not { } hub) return;
        int id = items.AddCraftedItem(drawing, save: true);
        hub.minigameInstructions = instructions;
        hub.AddMinigameCreation(destination, id, clear: true);
        hub.minigameRewards = string.Create(CultureInfo.InvariantCulture, $"craftedItem,{id}");
    }
}
