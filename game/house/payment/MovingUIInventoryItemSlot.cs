namespace Mollips;

/// <summary>Where something is paid: it shows what it wants until it has it.</summary>
public sealed class MovingUIInventoryItemSlot : MovingUISlotGeneric<InventoryItemData>
{
    const float FitTime = 0.2f, CraftedSize = 1.15f;

    /// <summary>What comes takes the size of that picture.</summary>
    public bool scaleItemOnPopulate = true;

    /// <summary>A small picture grows until it fills the hole.</summary>
    public void SetImage(Sprite? sprite)
    {
        const float Hole = 84;
        image.Sprite = sprite;
        float side = MathF.Max(image.PreferredSize.X, image.PreferredSize.Y);
        image.RectTransform.Size = image.PreferredSize * (MathF.Max(Hole, side) / MathF.Max(1, side));
    }

    public override void OnPopulateSlot(MovingUIWindowGeneric<InventoryItemData> window, RectTransform item)
    {
        // Any drawing or hat will do. It shows a little larger than the picture that asked for one.
        bool isCrafted = data is { itemType: ItemType.Drawing or ItemType.Hat };
        if (isCrafted) data!.key = window.data?.key ?? "";
        if (scaleItemOnPopulate) Tween.Scale(item, (image.RectTransform.Size / item.Size * (isCrafted ? CraftedSize : 1)).At(1), FitTime);
        base.OnPopulateSlot(window, item);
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
