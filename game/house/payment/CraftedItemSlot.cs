using System.Globalization;

namespace Mollips;

/// <summary>A place for a drawing or a hat that a story asks for.</summary>
public sealed class CraftedItemSlot : Component
{
    /// <summary>Something has been put in.</summary>
    public Action<CraftedItemSlot, InventoryItemData>? onPopulateSlotEvent;

    /// <summary>What it takes, and with its key what lies in it.</summary>
    public InventoryItemData? itemData;

    /// <summary>The slot's picture.</summary>
    public required Image image;

    /// <summary>Lies on the empty slot and says how to fill it.</summary>
    public SceneObject? specialButton;

    Colour savedColor;
    bool isHidden, isSpecialImageActive;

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

    public void SetSpecialImage(Sprite? sprite)
    {
        if (specialButton?.Get<Image>() is not { } picture) return;
        picture.Sprite = sprite;
        picture.SetNativeSize();
    }

    public void ActivateSpecialImage(bool enable)
    {
        isSpecialImageActive = enable;
        UpdateSpecialImage(enable);
    }

    public void HideSlotGraphics(bool hide)
    {
        if (hide && !isHidden) savedColor = image.Colour;
        isHidden = hide;
        Get<Image>()?.Colour = Colour.White with { A = hide ? 0 : 1 };
        image.Colour = hide ? Colour.White with { A = 0 } : savedColor;
        EnableSlotImage(!hide);
    }

    protected override void Wake() => savedColor = image.Colour;

    protected override void Start() => UpdateSpecialImage(isSpecialImageActive);

    static CraftedItemBase? Find(InventoryItemData data) =>
        int.TryParse(data.key, CultureInfo.InvariantCulture, out int id)
            ? CraftedItemsManager.Instance?.GetCraftedItem(data.itemType, id)
            : null;

    void UpdateSpecialImage(bool show) => specialButton?.SetActive(isSpecialImageActive && show);

    void EnableSlotImage(bool enable) => image.Enabled = enable;
}
