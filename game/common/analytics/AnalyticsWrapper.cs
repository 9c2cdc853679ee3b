using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>What the game tells its makers of itself, if they listen.</summary>
public static class AnalyticsWrapper
{
    /// <summary>Once in the life of an installation.</summary>
    public static void TrackEventOnce(string key, string action)
    {
        double played = SavedData.total_play_time;
        string minutes = Math.Round(played / 60).ToString(CultureInfo.InvariantCulture);
        Once(key, () => GoogleAnalytics.TrackEvent("First Time", action, minutes, (int)played));
    }

    public static void GA_TrackEventOnce(string key, string category, string action, string label, int value) =>
        Once("GA_" + key, () => GoogleAnalytics.TrackEvent(category, action, label, value));

    public static void Firebase_TrackTimeEventOnce(string key, string name) =>
        Once(key, () => Firebase_TrackTimeEvent("first_time_" + name));

    public static void Firebase_TrackEvent(string name, params (string Name, object Value)[] parameters) =>
        FirebaseAnalytics.LogEvent(name, parameters);

    /// <summary>An advert begins at this place of the game.</summary>
    public static void Firebase_TrackAdLocationEvent(string location)
    {
        if (!FirebaseWrapper.is_initialized || SavedData.first_launch_version_code == 0) return;
        FirebaseAnalytics.LogEvent("ad_location", ("ad_location", location));
    }

    /// <summary>Something has happened after so many seconds of play.</summary>
    public static void Firebase_TrackTimeEvent(string name) =>
        FirebaseAnalytics.LogEvent(name, ("time", Math.Round((float)SavedData.total_play_time)));

    public static void VexaPulse_TrackEvent(string name, string category, string action, string label = "", double? value = null) =>
        VexaPulse.TrackEvent(name, category, action, label, value);

    static void Once(string key, Action track)
    {
        string saved = "tracked " + key;
        if (SavedData.HasKey(saved)) return;
        track();
        SavedData.SetInt(saved, 1);
    }
}
