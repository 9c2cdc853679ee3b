using System.Globalization;

namespace Mollips.Drawing;

/// <summary>Makes a drawing for the house of a painted picture.</summary>
public sealed class ColoringSave : Component
{
    /// <summary>Of a saved drawing, in pixels.</summary>
    public int maxHeight = 256;

    int imageWidth, imageHeight;

    /// <summary>What is left to do with the picture that has been taken.</summary>
    Action? keep;

    /// <param name="size">What will be on the drawing, in units.</param>
    public void CameraSetup(Vector2 size) => (imageWidth, imageHeight) = ((int)(size.X * 100), (int)(size.Y * 100));

    /// <summary>Takes the picture as it is now. It is made while the scene closes.</summary>
    /// <param name="instructions">A destination, ";" and a <see cref="TemplateType"/>; blank for the house in general.</param>
    public void RenderImage(Picture picture, int pictureIndex, string instructions)
    {
        float share = (float)imageHeight / maxHeight;
        Vector2 half = new Vector2(imageWidth, imageHeight) / 200, middle = picture.Transform.Position.XY();
        Task<Bitmap> photo = Photo.Take(
            Rect.Between(middle - half, middle + half),
            (int)MathF.Round(imageWidth / share),
            (int)MathF.Round(imageHeight / share),
            picture.layers);
        keep = () => ConvertToImage(photo.GetAwaiter().GetResult(), pictureIndex, instructions);
        Run(KeepWhenReady());

        IEnumerator<Wait> KeepWhenReady()
        {
            yield return photo;
            Keep();
        }
    }

    public static (string Destination, TemplateType Type) Read(string instructions)
    {
        if (string.IsNullOrWhiteSpace(instructions)) return (MinigameManager.CreationForHouseString, TemplateType.Picture);
        string[] fields = instructions.Split(';');
        return fields.Length > 1 && int.TryParse(fields[1], CultureInfo.InvariantCulture, out int type)
            ? (fields[0], (TemplateType)type)
            : (fields[0], TemplateType.Picture);
    }

    protected override void OnPause(bool paused) => Keep();

    /// <summary>The scene is gone sooner than the picture is ready: the house waits for it.</summary>
    protected override void OnDestroyed() => Keep();

    void Keep()
    {
        Action? ready = keep;
        keep = null;
        ready?.Invoke();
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
