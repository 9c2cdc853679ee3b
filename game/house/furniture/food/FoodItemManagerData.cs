namespace Mollips;

/// <summary>Every kind of food, by the name of its picture.</summary>
public sealed class FoodItemManagerData() : Catalogue<FoodItemManagerData, FoodItemData>("There can be only one list of foods.")
{
    public List<DisplayKVP<FoodItemData>> foodItemDict = [];

    protected override List<DisplayKVP<FoodItemData>> Entries => foodItemDict;

    /// <summary>A food that does not exist looks like nothing, and nobody eats it.</summary>
    public static FoodItemData GetValue(string key) => Instance?.Find(key)?.Value ?? default;

    public static bool ValueExists(string key) => Instance?.Find(key) is not null;

    public static int GetIndex(string key) => Instance?.foodItemDict.FindIndex(entry => entry.Key == key) ?? -1;
}
