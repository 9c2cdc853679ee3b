using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>A badge on the button of the creatures: the player can pay for somebody new.</summary>
public sealed class NewPetHint : Component
{
    bool hintShown;

    /// <summary>A place in the nursery bed is free, and the player holds what a creature costs that is still to be found.</summary>
    public static bool IsPetAvailableToPurchase()
    {
        if (HouseController.Instance?.nurseryBed is { } bed && bed.GetAvailableBedSlotIndex() < 0) return false;
        return AnimalManager.Instance is { } creatures && creatures.Data.animalDict.Exists(animal => creatures.IsAnimalLocked(animal.Key)
            && animal.Value.currency is { } price && CurrencyManager.Instance?.GetCurrencyAmount(price.name) >= animal.Value.amount);
    }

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
        if (currency == Currencies.Egg) TryShowHint(true);
    }
}
