namespace Mollips;

/// <summary>All currencies of the game, by key.</summary>
public sealed class CurrencyManagerData() : Catalogue<CurrencyManagerData, CurrencyData>("There can be only one list of currencies.")
{
    public List<DisplayKVP<CurrencyData>> currencyDict = [];

    protected override List<DisplayKVP<CurrencyData>> Entries => currencyDict;

    public bool ValueExists(string key) => Find(key) is not null;

    /// <summary>A currency that does not exist has no pictures.</summary>
    public CurrencyData GetValue(string key) => Find(key)?.Value ?? default;

    public int GetIndex(string key) => currencyDict.FindIndex(entry => entry.Key == key);
}
