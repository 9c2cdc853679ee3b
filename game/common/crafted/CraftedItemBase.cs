namespace Mollips;

/// <summary>A picture that the player has made. It lies in a file of its own and is read when somebody first wants to see it.</summary>
public class CraftedItemBase
{
    /// <summary>Higher pictures come from files with more pixels; in the house both are equally large.</summary>
    const int MostPixels = 256;

    /// <summary>What it was made from: the place of the colouring picture or of the hat in its list.</summary>
    public int baseItemID;

    /// <summary>No other crafted item has the same.</summary>
    public int itemID;

    /// <summary>Empty as long as it has no file.</summary>
    public string texturePath = "";

    public Texture? itemTexture;
    public ItemType type;

    Sprite? itemSprite;

    /// <summary>How large a picture of this height is shown in the house.</summary>
    public static float ScaleOf(int height) => height > MostPixels ? 0.2f : 0.8f;

    /// <summary>None when its file is missing or damaged.</summary>
    public Texture? GetItemTexture()
    {
        if (itemTexture is null && CraftedItemsManager.LoadTexture(texturePath) is { } loaded)
        {
            loaded.Name = $"(runtime) crafted {type} texture id {itemID}";
            itemTexture = loaded;
        }

        return itemTexture;
    }

    /// <summary>The whole picture round its middle.</summary>
    public Sprite? GetItemSprite() =>
        itemSprite ??= GetItemTexture() is { } texture ? new Sprite($"{type} {itemID}", texture) : null;

    /// <summary>Before it is saved for the first time.</summary>
    public void SetItemTexture(Texture texture) => itemTexture = texture;

    /// <returns>Whether there was a file to delete.</returns>
    public bool DeleteItemTexture()
    {
        if (texturePath == "" || !File.Exists(texturePath)) return false;
        File.Delete(texturePath);
        return true;
    }

    /// <summary>An object that shows it in the world, as stories do.</summary>
    public SceneObject CreateItemImageObject()
    {
        SceneObject picture = new($"Picture {baseItemID} {itemID}");
        Sprite? sprite = GetItemSprite();
        picture.Add(new SpriteRenderer { Sprite = sprite });
        float scale = ScaleOf(sprite?.Texture.Height ?? 0);
        picture.Transform.LocalScale = new Vector3(scale, scale, 1);
        return picture;
    }

    public void SetItemType(ItemType itemType) => type = itemType;

    public ItemType GetItemType() => type;
}
