namespace Mollips.Showroom;

/// <summary>There is always enough to pay with.</summary>
sealed class FullPurse : Component
{
    protected override void Start()
    {
        foreach (string currency in (string[])[Currencies.Token, Currencies.Star, Currencies.Bolt])
        {
            CurrencyManager.Instance!.ChangeCurrency(currency, Math.Max(0, 5 - CurrencyManager.Instance.GetCurrencyAmount(currency)), countCollected: false);
        }
    }
}
