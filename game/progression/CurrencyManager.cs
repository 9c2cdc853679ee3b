using Engine;
using Quillotar;

namespace Mollips;

/// <summary>Keeps how much of each currency the player has.</summary>
public sealed class CurrencyManager : Component
{
    const string prefix = "Currency_", LostCurrencyString = "Lost_Currency";

    public CurrencyManagerData data = new();

    /// <summary>The key of a currency and its new amount.</summary>
    public static event Action<string, int>? OnCurrencyUpdated;

    public static CurrencyManager? Instance { get => field == null ? null : field; private set; }

    public CurrencyManagerData Data => data;

    public int GetCurrencyAmount(string currencyKey) => SavedData.GetInt(prefix + currencyKey);

    public void ChangeCurrency(string currencyKey, int amount, bool countCollected)
    {
        int total = GetCurrencyAmount(currencyKey) + amount;
        SavedData.SetInt(prefix + currencyKey, total);
        OnCurrencyUpdated?.Invoke(currencyKey, total);
    }

    /// <summary>Stars that fly to the star bar from a place in the scene.</summary>
    public void AddCoins(int amount, Vector3 scenePos) => ChangeCurrency("star", amount, countCollected: false);

    /// <summary>Notes what is being spent, for a game that ends before the player has got anything for it.</summary>
    public void SetLostCurrencyString(string data) => SavedData.SetString(LostCurrencyString, data);

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
    }
}
