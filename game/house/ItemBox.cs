using Engine;

namespace Mollips;

/// <summary>A box with a piece of furniture in it.</summary>
public sealed class ItemBox : Component
{
    /// <summary>Hides the item until the box is opened.</summary>
    public void SetUpBox(ItemBase boxedItem, ItemBoxData data) => boxedItem.Owner.SetActive(false);
}
