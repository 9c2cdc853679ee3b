using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>A box with a piece of furniture in it.</summary>
public class ItemBox : HatchableBox
{
    /// <summary>Where the lock is and how it looks, by <see cref="BoxType"/>.</summary>
    public List<Vector3> boxTypeStarPositions = [];

    public List<Sprite> boxTypeLockSprites = [];

    public ItemBase item { get; private set; } = null!;

    public ItemBoxData boxData { get; private set; }

    public BoxType GetBoxType() => boxData.boxType;

    /// <summary>Takes the place of an item until it is opened.</summary>
    public void SetUpBox(ItemBase boxedItem, ItemBoxData data)
    {
        item = boxedItem;
        boxData = data;
        starPosition?.LocalPosition = boxTypeStarPositions[(int)data.boxType];
        lockGraphic?.Sprite = boxTypeLockSprites[(int)data.boxType];
        if (data.Paper is not null) spriteRenderer?.Sprite = BoxTemplates.Look(BoxTemplates.NameOf(data.boxType), data.Paper);
        Vector3 scale = data.scaleOverride;
        Transform.LocalScale = scale.LengthSquared() < 1e-10f ? Vector3.One : scale with { Z = scale.Z == 0 ? 1 : scale.Z };
        Transform.Position = item.Transform.Position + data.positionModifier;
        PlaceSprite();
        item.Owner.SetActive(false);
        ItemManager.Instance?.AddItemBoxReference(this, removeFlag: false);
    }

    /// <summary>The item is out for good; whoever showed it takes the box away.</summary>
    public void SetUnlocked()
    {
        SavedData.SetString(item.savedataUnlockKey, Time.UnixNow.ToString(CultureInfo.InvariantCulture));
        ItemManager.Instance?.AddItemBoxReference(this, removeFlag: true);
    }

    /// <summary>Puts the item into its place without any show.</summary>
    public void Unpack()
    {
        item.Owner.SetActive(true);
        SetUnlocked();
        Owner.Destroy();
    }

    protected override void OpenHatching() => HatchingUI.Instance?.Open(this);

    protected override void OpenPurchasePopUp() => ItemPurchasePopUp.Instance?.Open(StarPlace.XY(), this, null, "", null);
}
