using System.Globalization;
using Quillotar.Logging;

namespace Quillotar;

/// <summary>Counts the ads that are shown, and tells all who want to know of them.</summary>
public static class AnalyticsHelper
{
    public const Trackers ALL_TRACKERS = Trackers.firebase | Trackers.singular | Trackers.vexapulse;

    const string TOTAL_ADS_SHOWED_SAVE_KEY = "total_ads_finished";
    const int SecondsInDay = 86400;

    public static readonly List<IOnTrackAdImpressionEvent> onTrackAdImpressionEvents = [];
    public static readonly List<IOnTrackAdDayImpressionEvents> onTrackAdDayImpressionEvents = [];

    [Flags]
    public enum Trackers
    {
        firebase = 1,
        singular = 2,
        vexapulse = 4,
    }

    /// <summary>Full-screen ads, which interrupt the game.</summary>
    public static bool CheckAdType(string? adType) =>
        adType is AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_VIDEO or AdData.TYPE_PLAYABLE;

    public static void IncreaseAdImpressionCounter() =>
        SavedData.SetInt(TOTAL_ADS_SHOWED_SAVE_KEY, SavedData.GetInt(TOTAL_ADS_SHOWED_SAVE_KEY) + 1);

    /// <summary>Only what is shown over the game counts, and only once: not its loading, clicks and end.</summary>
    public static void TrackAdImpressions(
        string network, string eventType, AdLocation location, string adType, ImpressionData? data, Trackers trackers = ALL_TRACKERS)
    {
        if (adType == AdData.TYPE_PANEL || eventType != AdService.EVENT_SHOW) return;
        string count = SavedData.GetInt(TOTAL_ADS_SHOWED_SAVE_KEY).ToString(CultureInfo.InvariantCulture);
        TrackAdImpressionEvent(network, adType, count, location.keyword.getKeyword(), trackers, data);
        TrackAdDayImpressionEvents(network, adType, count, trackers);
    }

    static void TrackAdImpressionEvent(
        string network, string adType, string count, string keyword, Trackers trackers, ImpressionData? data)
    {
        foreach (IOnTrackAdImpressionEvent listener in onTrackAdImpressionEvents)
        {
            Tell(listener.GetTracker(), trackers, () => listener.TrackAdImpressionEvent(network, adType, count, keyword, data));
            if (listener.GetTracker() == Trackers.vexapulse && CheckAdType(adType)) Try(AdServices.InvokeImpressionEvent);
        }
    }

    static void TrackAdDayImpressionEvents(string network, string adType, string count, Trackers trackers)
    {
        if (SavedData.first_launch_timestamp <= 0) return;
        double seconds = (Time.UtcNow - DateTime.UnixEpoch).TotalSeconds - SavedData.first_launch_timestamp;
        if (seconds < 0) return;
        int days = (int)(seconds / SecondsInDay);
        foreach (IOnTrackAdDayImpressionEvents listener in onTrackAdDayImpressionEvents)
        {
            Tell(listener.GetTracker(), trackers, () => listener.TrackAdDayImpressionEvents(days, network, adType, count));
        }
    }

    static void Tell(Trackers listener, Trackers wanted, Action tell)
    {
        if ((listener & wanted) == listener) Try(tell);
    }

    /// <summary>One that fails does not keep the others from hearing of it.</summary>
    static void Try(Action tell)
    {
        try
        {
            tell();
        }
        catch (Exception e)
        {
            VexaLogger.LogException(e);
        }
    }
}
