namespace Mollips;

/// <summary>The dark screen with a spotlight in which eggs and boxes are tapped open.</summary>
public sealed class HatchingUI : UserInterfaceBase
{
    public delegate void OnHatchingCompleteEvent(string eventKey);

    /// <summary>The screen closes. Told the tag of the item or the key of the creature that came out of a box.</summary>
    public static event OnHatchingCompleteEvent? OnHatchingComplete;

    public static HatchingUI? Instance { get => field == null ? null : field; private set; }

    /// <param name="instant">Without any flight: the first egg of the game.</param>
    public void Open(Egg egg, bool instant) { }

    /// <summary>Takes an item out of its box.</summary>
    public void Open(ItemBox box)
    {
        ItemBase item = box.item;
        item.Owner.SetActive(true);
        box.SetUnlocked();
        Finish(box, item.itemTag);
    }

    /// <summary>Takes a new creature's egg out of its box.</summary>
    public void Open(EggBox box)
    {
        box.SetUnlocked();
        AnimalManager.Instance!.UnlockAnimal(box.GetAnimalKey(), AnimalManager.AnimalStage.Egg);
        Finish(box, box.GetAnimalKey());
    }

    /// <summary>Takes a sticker out of its box.</summary>
    public void Open(StickerBox box)
    {
        box.SetUnlocked();
        Finish(box, "");
    }

    /// <summary>The egg has hatched: the baby stands in the light now.</summary>
    public void OnEggHatch() => OnHatchingComplete?.Invoke("");

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
    }

    static void Finish(HatchableBox box, string eventKey)
    {
        box.Owner.Destroy();
        ItemManager.Instance!.isOpeningItem = false;
        CurrencyManager.Instance?.SetLostCurrencyString("");
        TouchControls.Instance?.EnableTouches(true);
        if (CanvasReferences.Instance?.graphicRaycaster is { } buttons) buttons.Enabled = true;
        OnHatchingComplete?.Invoke(eventKey);
    }
}
