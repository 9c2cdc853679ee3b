using Engine;

namespace Mollips;

/// <summary>Every kind of food, by the name of its picture.</summary>
public sealed class FoodItemManagerData : DataAsset
{
    public List<DisplayKVP<FoodItemData>> foodItemDict = [];

    string[]? keys;

    /// <summary>The list is there, or has changed.</summary>
    public static event Action? ValuesUpdated;

    public static FoodItemManagerData? Instance { get => field == null ? null : field; private set; }

    public string[] Keys => keys ??= [.. foodItemDict.Select(static entry => entry.Key)];

    /// <summary>To be called when the list has changed.</summary>
    public void Update()
    {
        keys = null;
        ValuesUpdated?.Invoke();
    }

    /// <summary>A food that does not exist looks like nothing, and nobody eats it.</summary>
    public static FoodItemData GetValue(string key) => Instance?.foodItemDict.Find(entry => entry.Key == key)?.Value ?? default;

    public static bool ValueExists(string key) => GetIndex(key) >= 0;

    public static int GetIndex(string key) => Instance?.foodItemDict.FindIndex(entry => entry.Key == key) ?? -1;

    protected override void OnEnabled()
    {
        if (Instance is not null)
        {
            DestroyNow();
            return;
        }

        Instance = this;
        Update();
    }
}
