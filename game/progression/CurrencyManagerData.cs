using Engine;

namespace Mollips;

/// <summary>Every currency by its key.</summary>
public sealed class CurrencyManagerData : DataAsset
{
    public List<DisplayKVP<CurrencyData>> currencyDict = [];

    /// <summary>Nothing to see for an unknown key.</summary>
    public CurrencyData GetValue(string key) => currencyDict.Find(entry => entry.Key == key)?.Value ?? default;

    public bool ValueExists(string key) => currencyDict.Exists(entry => entry.Key == key);
}
