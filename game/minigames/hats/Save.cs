using Quillotar;

namespace Mollips.HatDecoration;

/// <summary>Makes a hat for the house of a decorated one, and puts it on the creature that came along.</summary>
public sealed class Save : Component
{
    /// <summary>Of a saved hat, in pixels.</summary>
    public int maxHeight = 256;

    int imageWidth, imageHeight;
    Vector2 middle;

    /// <summary>What is left to do with the picture that has been taken.</summary>
    Action? keep;

    /// <param name="width">What will be on the picture, in pixels of which a unit has 100.</param>
    public void CameraSetup(int width, int height, Vector2 position) => (imageWidth, imageHeight, middle) = (width, height, position);

    /// <summary>Takes the hat as it is now; the way home begins when it is stored.</summary>
    /// <param name="parts">The hat and its stickers, from back to front.</param>
    public void RenderImage(IEnumerable<Renderer> parts, int hat, Vector3 offset)
    {
        float share = (float)imageHeight / maxHeight;
        Vector2 half = new Vector2(imageWidth, imageHeight) / 200;
        Task<Bitmap> photo = Photo.Take(
            Rect.Between(middle - half, middle + half),
            (int)MathF.Round(imageWidth / share),
            (int)MathF.Round(imageHeight / share),
            parts);
        keep = () => ConvertToImage(photo.GetAwaiter().GetResult(), hat, offset);
        Run(LeaveWhenReady());

        IEnumerator<Wait> LeaveWhenReady()
        {
            yield return photo;
            Keep();
            HatUI.Instance?.ExitMinigame();
        }
    }

    protected override void OnPause(bool paused) => Keep();

    /// <summary>The scene is gone sooner than the picture is ready.</summary>
    protected override void OnDestroyed() => Keep();

    static void ConvertToImage(Bitmap image, int baseItem, Vector3 offset)
    {
        if (CraftedItemsManager.Instance is not { } items) return;
        CraftedHat hat = new() { baseItemID = baseItem, hatOffset = offset, itemTexture = image.Show() };
        items.AddCraftedItem(hat, save: true);
        if (MinigameManager.Instance?.travellingMollips is not [var wearer, ..]) return;
        foreach (CraftedItemBase item in items.GetAllCraftedItemsOfType(ItemType.Hat))
        {
            if (item is CraftedHat former && former.animalKey == wearer) former.animalKey = "";
        }

        hat.animalKey = wearer;
        SavedData.SetInt(CraftedItemsManager.HatKey + wearer, hat.itemID);
    }

    void Keep()
    {
        if (keep is not { } ready) return;
        keep = null;
        ready();
        GameController.Instance?.OnDoneCallBack();
    }
}
