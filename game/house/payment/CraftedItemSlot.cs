using System.Globalization;

namespace Mollips;

/// <summary>A place for a drawing or a hat that a story asks for.</summary>
public sealed class CraftedItemSlot : PicturedSlot
{
    /// <summary>Something has been put in.</summary>
    public Action<CraftedItemSlot, InventoryItemData>? onPopulateSlotEvent;

    /// <summary>What it takes, and with its key what lies in it.</summary>
    public InventoryItemData? itemData;

    public InventoryItemData? ItemData
    {
        get => itemData;
        set => itemData = value;
    }

    public void PopulateSlot(string key, ItemType itemType, TemplateType templateType)
    {
        itemData = new InventoryItemData(key, itemType, templateType);
        SetImage(Find(itemData)?.GetItemSprite(), Colour.White);
        ActivateSpecialImage(false);
        onPopulateSlotEvent?.Invoke(this, itemData);
    }

    public bool IsPopulated() => itemData is not null && Find(itemData) is not null;

    public void ClearSlot() => itemData = null;

    public void SetImage(Sprite? sprite, Colour color) => (image.Sprite, image.Colour) = (sprite, color);

    static CraftedItemBase? Find(InventoryItemData data) =>
        int.TryParse(data.key, CultureInfo.InvariantCulture, out int id)
            ? CraftedItemsManager.Instance?.GetCraftedItem(data.itemType, id)
            : null;
}
