using Engine;

namespace Mollips;

/// <summary>All currencies of the game, by key.</summary>
public sealed class CurrencyManagerData : DataAsset
{
    public List<DisplayKVP<CurrencyData>> currencyDict = [];

    public string[] Keys => field ??= [.. currencyDict.Select(static entry => entry.Key)];

    public bool ValueExists(string key) => GetIndex(key) >= 0;

    /// <summary>A currency that does not exist has no pictures.</summary>
    public CurrencyData GetValue(string key) => GetIndex(key) is >= 0 and int index ? currencyDict[index].Value : default;

    public int GetIndex(string key) => Array.IndexOf(Keys, key);
}
