using System.Text.RegularExpressions;

namespace Quillotar.DeepLinking;

public static partial class UriExtensions
{
    /// <summary>What stands behind the question mark, by name and as it is written there. The first of a name counts.</summary>
    public static IReadOnlyDictionary<string, string> ParseQueryString(this Uri uri)
    {
        Dictionary<string, string> values = [];
        foreach (Match pair in Pair().Matches(uri.PathAndQuery)) values.TryAdd(pair.Groups[1].Value, pair.Groups[2].Value);
        return values;
    }

    [GeneratedRegex(@"[?&](\w[\w.]*)=([^?&]+)")]
    private static partial Regex Pair();
}
