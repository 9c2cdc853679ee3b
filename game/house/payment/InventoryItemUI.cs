namespace Mollips;

/// <summary>A cell that shows one thing the player owns: how much of a currency, or a picture that the player has made.</summary>
public sealed class InventoryItemUI : Component
{
    /// <summary>Of the badge, left and right of a long number.</summary>
    const float Rim = 18;

    public required Image itemImage;

    /// <summary>Behind the number.</summary>
    public Image? itemCountImage;

    public required Text Text;

    /// <summary>The look of an empty place.</summary>
    readonly Colour emptyColor = Colour.White;

    ItemType itemType;
    string currencyName = "";

    /// <param name="customSize">Of the cell; zero leaves it.</param>
    public void Init(ItemType type, Vector2 customSize = default)
    {
        itemType = type;
        if (customSize != Vector2.Zero) Owner.RectTransform.Size = customSize;
        if (type == ItemType.Currency)
        {
            DisableCurrencyUpdate();
            CurrencyManager.OnCurrencyUpdated += UpdateDisplay;
            UpdateItemImage();
            return;
        }

        itemImage.RectTransform.AnchoredPosition = new Vector2(0, 4);
        itemImage.RectTransform.Size = new Vector2(190);
        itemCountImage?.Owner.SetActive(false);
        Text.Owner.SetActive(false);
    }

    /// <summary>Binds the cell to a currency, which it follows once it is set up as such.</summary>
    public void SetCurrencyName(string name)
    {
        currencyName = name;
        itemImage.Sprite = CurrencyManager.Instance?.Data.GetValue(name).sprite;
        SetAmount();
    }

    public void SetCraftedItemSprite(Sprite? sprite) => itemImage.Sprite = sprite;

    protected override void OnDestroyed() => DisableCurrencyUpdate();

    void DisableCurrencyUpdate() => CurrencyManager.OnCurrencyUpdated -= UpdateDisplay;

    void UpdateDisplay(string currency, int amount)
    {
        if (currency != currencyName) return;
        SetAmount();
        UpdateItemImage();
    }

    void SetAmount()
    {
        int amount = CurrencyManager.Instance?.GetCurrencyAmount(currencyName) ?? 0;
        bool hasNumber = amount > 1;
        Text.Owner.SetActive(hasNumber);
        if (amount < 100) Text.Set(amount);
        else Text.Set("99+");
        if (itemCountImage is not { } badge) return;
        badge.Owner.SetActive(hasNumber);
        badge.RectTransform.Size = badge.PreferredSize with { X = MathF.Max(badge.PreferredSize.X, Text.PreferredSize.X + Rim) };
    }

    void UpdateItemImage()
    {
        if (itemType != ItemType.Currency || CurrencyManager.Instance is not { } currencies) return;
        CurrencyData look = currencies.Data.GetValue(currencyName);
        bool hasAny = currencies.GetCurrencyAmount(currencyName) > 0;
        (itemImage.Sprite, itemImage.Colour) = hasAny ? (look.sprite, Colour.White) : (look.spriteSlot, emptyColor);
    }
}
