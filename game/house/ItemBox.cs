namespace Mollips;

/// <summary>A box with a piece of furniture in it.</summary>
public class ItemBox : HatchableBox
{
    public ItemBase item { get; private set; } = null!;

    public ItemBoxData boxData { get; private set; }

    /// <summary>Hides the item until the box is opened.</summary>
    public void SetUpBox(ItemBase boxedItem, ItemBoxData data)
    {
        item = boxedItem;
        boxData = data;
        boxedItem.Owner.SetActive(false);
        ItemManager.Instance?.AddItemBoxReference(this, removeFlag: false);
    }
}
