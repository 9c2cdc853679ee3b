using Quillotar;

namespace Mollips;

/// <summary>What the game tells of itself. Nothing of it leaves the machine.</summary>
public sealed class AnalyticsWrapper : Component
{
    /// <summary>Once in the life of an installation.</summary>
    public static void TrackEventOnce(string key, string action)
    {
        string saved = "tracked " + key;
        if (!SavedData.HasKey(saved)) SavedData.SetInt(saved, 1);
    }

    public static void GA_TrackEventOnce(string key, string category, string action, string label, int value) =>
        TrackEventOnce("GA_" + key, action);

    public static void Firebase_TrackTimeEventOnce(string key, string name, bool includeABTestSuffix = false)
    {
        string saved = "tracked " + key;
        if (SavedData.HasKey(saved)) return;
        Firebase_TrackTimeEvent("first_time_" + name, includeABTestSuffix);
        SavedData.SetInt(saved, 1);
    }

    public static void Firebase_TrackEvent(string name, params (string Name, object Value)[] parameters) =>
        FirebaseAnalytics.LogEvent(name, parameters);

    /// <summary>An advert begins at this place of the game.</summary>
    public static void Firebase_TrackAdLocationEvent(string location) => FirebaseAnalytics.LogEvent("ad_location", ("ad_location", location));

    public static void Firebase_TrackTimeEvent(string name, bool includeABTestSuffix = false) =>
        FirebaseAnalytics.LogEvent(name, ("time", Math.Round((float)SavedData.total_play_time)));

    public static void VexaPulse_TrackEvent(string name, string category, string action, string label = "", double? value = null) =>
        VexaPulse.TrackEvent(name, category, action, label, value);
}
