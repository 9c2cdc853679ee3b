namespace Bake;

/// <summary>The files of a folder below <c>assets/</c>, sorted. Hidden ones are none of ours: systems leave them wherever somebody has looked.</summary>
static class AssetFiles
{
    public static string[] In(string folder, string pattern = "*", bool isDeep = false)
    {
        if (!Directory.Exists(folder)) return [];
        string[] found = Directory.GetFiles(folder, pattern, new EnumerationOptions { RecurseSubdirectories = isDeep });
        Array.Sort(found, StringComparer.Ordinal);
        return found;
    }
}
