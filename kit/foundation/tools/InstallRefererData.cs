using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Quillotar.Logging;

namespace Quillotar;

/// <summary>The advertisement that led to this installation; empty when there was none.</summary>
public sealed class InstallRefererData
{
    const string NAME_KEY = "utm_campaign", MEDIUM_KEY = "utm_medium", SOURCE_KEY = "utm_source";
    const string SAVED_DATA_KEY = "install_referrer_json";

    public string? name;
    public string? medium;
    public string? source;

    public InstallRefererData() { }

    /// <summary>Reads what the store says, and remembers it for good. What cannot be read is passed over.</summary>
    /// <param name="referrerData">Pairs as in a web address; the first of a name counts.</param>
    public InstallRefererData(string? referrerData)
    {
        if (string.IsNullOrEmpty(referrerData)) return;
        foreach (string part in Uri.UnescapeDataString(referrerData).Split('&'))
        {
            if (part.Split('=') is not [string key, string value, ..]) continue;
            if (key == NAME_KEY) name ??= value;
            else if (key == MEDIUM_KEY) medium ??= value;
            else if (key == SOURCE_KEY) source ??= value;
        }

        SavedData.SetJSON(
            SAVED_DATA_KEY,
            Json.Write(new InstallRefererData { name = name ?? "", medium = medium ?? "", source = source ?? "" }));
    }

    public static bool TryGetFromSavedData([NotNullWhen(true)] out InstallRefererData? result)
    {
        result = null;
        if (!SavedData.HasKey(SAVED_DATA_KEY)) return false;
        try { result = Json.Read<InstallRefererData>(SavedData.GetJSON(SAVED_DATA_KEY, "")); }
        catch (JsonException e) { VexaLogger.LogWarning($"The saved \"{SAVED_DATA_KEY}\" cannot be read and is asked for anew: {e.Message}"); }
        return result is not null;
    }

    public override string ToString() => $"Name: '{name}', medium: '{medium}', source: '{source}'";
}
