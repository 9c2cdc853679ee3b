namespace Mollips;

/// <summary>All creatures of the game, by key. Their order is that of loading; the first one is the first egg.</summary>
public sealed class AnimalManagerData() : Catalogue<AnimalManagerData, AnimalData>("There can be only one list of creatures.")
{
    /// <summary>Stands for any creature where a story asks for one.</summary>
    public const string Any = "any";

    public List<DisplayKVP<AnimalData>> animalDict = [];

    /// <summary>The keys in order, and "any" behind them.</summary>
    public override string[] Keys => [.. base.Keys, Any];

    protected override List<DisplayKVP<AnimalData>> Entries => animalDict;

    public bool ValueExists(string key) => Find(key) is not null;

    /// <summary>A creature that does not exist is an animal without pictures.</summary>
    public AnimalData GetValue(string key) => Find(key)?.Value ?? new AnimalData();

    public int GetIndex(string key) => Array.IndexOf(Keys, key);
}
