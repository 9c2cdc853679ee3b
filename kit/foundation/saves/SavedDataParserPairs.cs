namespace Quillotar;

/// <summary>The saved-data file.</summary>
public sealed class SavedDataParserPairs
{
    public List<SavedDataParserPair>? pairs;

    /// <summary>Where a key stands twice, the later value counts. Damage may have left something half.</summary>
    public Dictionary<string, string> ToDictionary()
    {
        Dictionary<string, string> all = [];
        foreach (SavedDataParserPair? pair in pairs ?? [])
        {
            if (pair is { k: { } key, v: { } value }) all[key] = value;
        }

        return all;
    }
}
