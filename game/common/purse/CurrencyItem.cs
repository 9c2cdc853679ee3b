namespace Mollips;

/// <summary>A currency as prices and rewards refer to it: by its key.</summary>
public sealed record CurrencyItem(string name)
{
    public Sprite? Sprite => CurrencyManager.Instance?.Data.GetValue(name).sprite;
}
