using Engine;

namespace Mollips;

/// <summary>All currencies of the game, by key.</summary>
public sealed class CurrencyManagerData : DataAsset
{
    public List<DisplayKVP<CurrencyData>> currencyDict = [];

    string[]? keys;

    public delegate void UpdateAction();

    /// <summary>The list is there, or has changed.</summary>
    public static event UpdateAction? ValuesUpdated;

    public static CurrencyManagerData? Instance { get => field == null ? null : field; private set; }

    public string[] Keys => keys ??= [.. currencyDict.Select(static entry => entry.Key)];

    /// <summary>To be called when the list has changed.</summary>
    public void Update()
    {
        keys = null;
        ValuesUpdated?.Invoke();
    }

    public bool ValueExists(string key) => GetIndex(key) >= 0;

    /// <summary>A currency that does not exist has no pictures.</summary>
    public CurrencyData GetValue(string key) => GetIndex(key) is >= 0 and int index ? currencyDict[index].Value : default;

    public int GetIndex(string key) => Array.IndexOf(Keys, key);

    protected override void OnEnabled()
    {
        if (Instance == null)
        {
            Instance = this;
            Update();
            return;
        }

        Log.Error("There can be only one list of currencies.");
        DestroyNow();
    }
}
