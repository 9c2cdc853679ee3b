using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json.Serialization;

namespace Quillotar;

/// <summary>A game of the maker has sent its player to another one. The other one finds this note at its first launch.</summary>
public sealed class InstallTrackerData
{
    const char DELIMITER = ';';

    public InstallTrackerData() { }

    /// <param name="target">The bundle id of the game that is about to be installed.</param>
    public InstallTrackerData(string? keyword, string? target, string? referrer)
    {
        Source = string.Join(
            DELIMITER,
            SystemUtils.GetBundleID(), SystemUtils.ConvertVersionStringToCode(App.Version), ABTesting.test_id, ABTesting.variant_id);
        Referrer = referrer;
        Keyword = keyword;
        Target = target;
        Timestamp = Time.UnixNow;
    }

    /// <summary>Who wrote it: bundle id, version, test and variant.</summary>
    [AllowNull, JsonInclude, JsonPropertyName("source")]
    string Source { get; init => field = value ?? ""; } = "";

    [AllowNull, JsonPropertyName("referrer")]
    public string Referrer { get; init => field = value ?? ""; } = "";

    [AllowNull, JsonPropertyName("keyword")]
    public string Keyword { get; init => field = value ?? ""; } = "";

    [AllowNull, JsonPropertyName("target")]
    public string Target { get; init => field = value ?? ""; } = "";

    /// <summary>Unix seconds.</summary>
    [JsonPropertyName("timestamp")]
    public long Timestamp { get; init; }

    [JsonIgnore]
    public string SourceBundleId => SourceGetString(0);

    [JsonIgnore]
    public int SourceVersion => SourceGetInt(1);

    [JsonIgnore]
    public int SourceABTestId => SourceGetInt(2);

    [JsonIgnore]
    public int SourceABTestVariantId => SourceGetInt(3);

    /// <returns>Empty for a part that is missing.</returns>
    public string SourceGetString(int index) => Source.Split(DELIMITER).ElementAtOrDefault(index) ?? "";

    /// <returns>0 for a part that is missing or no number.</returns>
    public int SourceGetInt(int index) =>
        int.TryParse(SourceGetString(index), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0;

    public string ToJson() => Json.Write(this);
}
