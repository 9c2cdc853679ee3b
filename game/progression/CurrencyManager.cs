using Engine;
using Quillotar;

namespace Mollips;

/// <summary>Keeps how much of each currency the player has.</summary>
public sealed class CurrencyManager : Component
{
    const string prefix = "Currency_";

    /// <summary>The key of a currency and its new amount.</summary>
    public static event Action<string, int>? OnCurrencyUpdated;

    public static CurrencyManager? Instance { get => field == null ? null : field; private set; }

    public int GetCurrencyAmount(string currencyKey) => SavedData.GetInt(prefix + currencyKey);

    public void ChangeCurrency(string currencyKey, int amount, bool countCollected)
    {
        int total = GetCurrencyAmount(currencyKey) + amount;
        SavedData.SetInt(prefix + currencyKey, total);
        OnCurrencyUpdated?.Invoke(currencyKey, total);
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
    }
}
