namespace Mollips;

/// <summary>A box with the egg of a new creature in it.</summary>
public sealed class EggBox : HatchableBox
{
    /// <summary>Whose egg it is.</summary>
    public required AnimalItem animalID;

    /// <summary>The colour of its pot; none for the usual one.</summary>
    public string? Paper { get; init; }

    public string GetAnimalKey() => animalID.Name;

    /// <summary>The egg is out; whoever showed it takes the box away.</summary>
    public void SetUnlocked() => ItemManager.Instance?.AddEggBoxReference(this, removeFlag: true);

    protected override void OpenHatching() => HatchingUI.Instance?.Open(this);

    protected override void OpenPurchasePopUp() => ItemPurchasePopUp.Instance?.Open(StarPlace.XY(), null, this, "", null);

    protected override void Wake()
    {
        base.Wake();
        ItemManager.Instance?.AddEggBoxReference(this, removeFlag: false);
        PlaceSprite();
    }

    /// <summary>Its creature may be out since an earlier visit.</summary>
    protected override void Start()
    {
        if (AnimalManager.Instance!.IsAnimalLocked(GetAnimalKey())) return;
        SetUnlocked();
        Owner.Destroy();
    }
}
