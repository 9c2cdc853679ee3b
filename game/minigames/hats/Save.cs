using Quillotar;

namespace Mollips.HatDecoration;

/// <summary>Makes a hat for the house of a decorated one, and puts it on the creature that came along.</summary>
public sealed class Save : CraftedPhoto
{
    Vector2 middle;

    /// <summary>Of the picture, in units.</summary>
    public float Height => imageHeight / 100f;

    /// <param name="width">What will be on the picture, in pixels of which a unit has 100.</param>
    public void CameraSetup(int width, int height, Vector2 position) => (imageWidth, imageHeight, middle) = (width, height, position);

    /// <param name="parts">The hat and its stickers, from back to front.</param>
    /// <param name="stored">Called when the player has the hat.</param>
    public void RenderImage(IEnumerable<Renderer> parts, int hat, Vector3 offset, Action stored) => Take(middle, parts, image =>
    {
        ConvertToImage(image, hat, offset);
        stored();
    });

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
        GameManager.Instance?.BringIntoView(wearer);
    }
}
