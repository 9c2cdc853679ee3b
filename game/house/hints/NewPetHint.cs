using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>A badge on the button of the creatures: the player can pay for somebody new.</summary>
public sealed class NewPetHint : Component
{
    bool hintShown;

    /// <summary>A place in the nursery bed is free for somebody whom the player can pay for.</summary>
    public static bool IsPetAvailableToPurchase() =>
        HouseController.Instance?.nurseryBed?.GetAvailableBedSlotIndex() is not < 0 && FindAffordable() is not null;

    /// <summary>The first creature still to be found whose price the player holds, and whose egg need not wait for its room.</summary>
    public static string? FindAffordable() => AnimalManager.Instance is not { } creatures ? null
        : creatures.Data.animalDict.Find(animal => creatures.IsAnimalLocked(animal.Key)
            && animal.Value.currency is { } price && CurrencyManager.Instance?.GetCurrencyAmount(price.name) >= animal.Value.amount
            && ItemManager.Instance?.GetEggBox(animal.Key) is not { isSelected: false })?.Key;

    protected override void Wake()
    {
        Transform.LocalScale = Vector3.Zero;
        OnAnimalStateChanged += Hide;
        CurrencyManager.OnCurrencyUpdated += OnCurrencyUpdated;
    }

    protected override void Start() => TryShowHint(false);

    protected override void OnDestroyed()
    {
        OnAnimalStateChanged -= Hide;
        CurrencyManager.OnCurrencyUpdated -= OnCurrencyUpdated;
    }

    void TryShowHint(bool show)
    {
        if (!show || !IsPetAvailableToPurchase())
        {
            hintShown = false;
            Owner.SetActive(false);
            return;
        }

        if (hintShown) return;
        hintShown = true;
        Owner.SetActive(true);
        Transform.LocalScale = Vector3.Zero;
        Tween.Scale(Transform, 1, 0.5f).Ease(Ease.BackOut);
    }

    void Hide(string animalKey, AnimalStage stage) => TryShowHint(false);

    void OnCurrencyUpdated(string currency, int amount)
    {
        if (currency == Currencies.Token) TryShowHint(true);
    }
}
