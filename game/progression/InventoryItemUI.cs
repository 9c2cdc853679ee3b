using Engine;

namespace Mollips;

/// <summary>A cell that shows how much of a currency the player has.</summary>
public sealed class InventoryItemUI : Component
{
    public required Image itemImage;

    /// <summary>Behind the number.</summary>
    public Image? itemCountImage;

    public required Text Text;

    /// <summary>The look of an empty place.</summary>
    public Colour emptyColor = Colour.White;

    string currencyName = "";

    /// <summary>Binds the cell to a currency, which it follows from then on.</summary>
    public void SetCurrencyName(string name)
    {
        currencyName = name;
        CurrencyManager.OnCurrencyUpdated -= UpdateDisplay;
        CurrencyManager.OnCurrencyUpdated += UpdateDisplay;
        Refresh();
    }

    protected override void OnDestroyed() => CurrencyManager.OnCurrencyUpdated -= UpdateDisplay;

    void UpdateDisplay(string currency, int amount)
    {
        if (currency == currencyName) Refresh();
    }

    void Refresh()
    {
        if (CurrencyManager.Instance is not { } currencies) return;
        int amount = currencies.GetCurrencyAmount(currencyName);
        CurrencyData look = currencies.Data.GetValue(currencyName);
        (itemImage.Sprite, itemImage.Colour) = amount > 0 ? (look.sprite, Colour.White) : (look.spriteSlot, emptyColor);
        bool hasNumber = amount > 1;
        Text.Owner.SetActive(hasNumber);
        itemCountImage?.Owner.SetActive(hasNumber);
        if (amount < 100) Text.Set(amount);
        else Text.Set("99+");
    }
}
