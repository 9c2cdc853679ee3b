namespace Quillotar;

/// <summary>The saved-data file.</summary>
public sealed class SavedDataParserPairs
{
    public List<SavedDataParserPair>? pairs;

    /// <summary>Where a key stands twice, the later value counts.</summary>
    public Dictionary<string, string> ToDictionary()
    {
        Dictionary<string, string> all = [];
        foreach (SavedDataParserPair pair in pairs ?? []) all[pair.k] = pair.v;
        return all;
    }
}
