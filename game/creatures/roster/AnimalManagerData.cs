using Engine;

namespace Mollips;

/// <summary>All creatures of the game, by key. Their order is that of loading; the first one is the first egg.</summary>
public sealed class AnimalManagerData : DataAsset
{
    /// <summary>Stands for any creature where a story asks for one.</summary>
    public const string Any = "any";

    public List<DisplayKVP<AnimalData>> animalDict = [];

    string[]? keys;

    public delegate void UpdateAction();

    /// <summary>The list is there, or has changed.</summary>
    public static event UpdateAction? ValuesUpdated;

    public static AnimalManagerData? Instance { get => field == null ? null : field; private set; }

    /// <summary>The keys in order, and "any" behind them.</summary>
    public string[] Keys => keys ??= [.. animalDict.Select(entry => entry.Key), Any];

    /// <summary>To be called when the list has changed.</summary>
    public void Update()
    {
        keys = null;
        ValuesUpdated?.Invoke();
    }

    public bool ValueExists(string key) => animalDict.Exists(entry => entry.Key == key);

    /// <summary>A creature that does not exist is an animal without pictures.</summary>
    public AnimalData GetValue(string key) => animalDict.Find(entry => entry.Key == key)?.Value ?? new AnimalData();

    public int GetIndex(string key) => Array.IndexOf(Keys, key);

    protected override void OnEnabled()
    {
        if (Instance == null)
        {
            Instance = this;
            Update();
            return;
        }

        Log.Error("There can be only one list of creatures.");
        DestroyNow();
    }
}
