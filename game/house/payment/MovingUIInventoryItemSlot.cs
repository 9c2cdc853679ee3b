namespace Mollips;

/// <summary>Where something is paid: it shows what it wants until it has it.</summary>
public sealed class MovingUIInventoryItemSlot : MovingUISlotGeneric<InventoryItemData>
{
    const float FitTime = 0.2f;

    /// <summary>What it wants.</summary>
    public required Image image;

    /// <summary>What comes takes the size of that picture.</summary>
    public bool scaleItemOnPopulate = true;

    public void SetImage(Sprite? sprite)
    {
        image.Sprite = sprite;
        image.SetNativeSize();
    }

    public override void OnPopulateSlot(MovingUIWindowGeneric<InventoryItemData> window, RectTransform item)
    {
        if (scaleItemOnPopulate) Tween.Scale(item, (image.RectTransform.Size / item.Size).At(1), FitTime);
        image.Owner.SetActive(false);
        base.OnPopulateSlot(window, item);
    }

    public override void ClearSlot()
    {
        base.ClearSlot();
        image.Owner.SetActive(true);
    }

    public override bool AutoPopulateSlot(Action<bool>? done)
    {
        if (isPopulated || MovingUIInventoryItem.Find(data) is not { } item)
        {
            done?.Invoke(false);
            return false;
        }

        item.PopulateSlotAuto(this, done);
        return true;
    }
}
