using System.Globalization;
using Quillotar.Logging;

namespace Quillotar.VexaPulsePackage;

/// <summary>
/// All events that the kit sends by itself, with their parameters. The kit's outlets lead here, and so do those of the game's own events.
/// </summary>
public sealed class DefaultEvents : IVexaPulseBaseListener, IOnTrackAdImpressionEvent
{
    /// <summary>Longer texts are cut.</summary>
    const int EVENT_FIELDS_LENGTH_LIMIT = 80;

    const int NUMBER_LENGTH_LIMIT = 12;

    double lastPageViewEventTime;

    static string TotalPlayTime => Write((long)SavedData.total_play_time);

    public static void TrackFirstOpen() => Track("first_open");

    public static void TrackAppOpen() => Track("app_open");

    public static void TrackSessionStart() => Track("session_start");

    /// <param name="currentSessionTime">Seconds.</param>
    public static void TrackPingEvent(double currentSessionTime) =>
        Track("ping", ("t", TotalPlayTime), ("c", Write((long)currentSessionTime)));

    /// <param name="currentSessionTime">Seconds.</param>
    public static void TrackGameplayTime(double currentSessionTime) =>
        Track("gameplay_time", ("t", TotalPlayTime), ("c", Write((long)currentSessionTime)));

    /// <param name="time">Milliseconds from the start until it was there.</param>
    public static void TrackVexapulseConfigLoaded(string url, long time) => Track("vexapulse_config", ("u", url), ("t", Write(time)));

    public void TrackConfigLoaded(string source, int loadTime) => Track("app_config", ("u", source), ("t", Write(loadTime)));

    public void TrackInstall(InstallTrackerData record)
    {
        Track(
            "crosspromo_install",
            ("t", Write(record.Timestamp)), ("k", record.Keyword), ("sa", record.SourceBundleId), ("ta", record.Target),
            ("r", record.Referrer), ("sabid", Known(record.SourceABTestId)), ("sabv", Known(record.SourceABTestVariantId)),
            ("sv", Known(record.SourceVersion)));

        static string? Known(int number) => number == 0 ? null : Write(number);
    }

    public void TrackFPS(int seconds, int fps_total, int fps_minute) =>
        Track("fps", ("t", Write(seconds)), ("sf", Write(fps_total)), ("mf", Write(fps_minute)));

    public void TrackLocationFPS(string source, int fps) => Track("fps_location", ("n", source), ("f", Write(fps)));

    public void TrackPageView(string label, int? timeSpent)
    {
        double now = Time.RealNow;
        Track("page_view", ("l", label), ("t", Write(timeSpent ?? (long)(now - lastPageViewEventTime))));
        if (timeSpent is null) lastPageViewEventTime = now;
    }

    public void TrackAdLoaded(
        int adLoadTime, bool adLoadSuccess, string? loadFailReason, int loadAttempt, string adNetworkName, string adFormat) =>
        Track(
            "ad_load",
            ("t", Write(adLoadTime)), ("s", adLoadSuccess ? "1" : "0"), ("e", loadFailReason), ("a", Write(loadAttempt)),
            ("n", adNetworkName), ("f", adFormat));

    public void TrackAdFinished(string network, string? source, string format, string location) =>
        Track("ad_finished", ("n", network), ("s", source), ("f", format), ("l", location));

    public void TrackAdClick(string network, string? source, string format, string location) =>
        Track("ad_click", ("n", network), ("s", source), ("f", format), ("l", location));

    public void TrackAdMisconfiguration(string location, List<AppConfigAd> locationAds)
    {
        const string Hole = "hasNullCampaign;";
        string campaigns = "";
        foreach (AppConfigAd? ad in locationAds)
        {
            if (ad is not null) campaigns += Write(ad.campaign_id) + ";";
            else if (!campaigns.Contains(Hole)) campaigns += Hole;
        }

        Track("ad_misconfiguration", ("l", location), ("ta", Write(locationAds.Count)), ("acd", campaigns == "" ? null : campaigns));
    }

    public AnalyticsHelper.Trackers GetTracker() => AnalyticsHelper.Trackers.vexapulse;

    public void TrackAdImpressionEvent(string network, string adType, string impressionCount, string keyword, ImpressionData? data) =>
        Track(
            "ad_impression",
            ("n", network), ("s", data?.ad_source), ("f", adType), ("i", Write(AdServices.total_shown)), ("t", impressionCount),
            ("st", Write((long)VexaPulseWrapper.RealtimeSinceStartup)), ("tt", TotalPlayTime), ("l", keyword),
            ("r", data is null ? null : Write(data.value)), ("c", data?.currency));

    /// <summary>An event of the game. Empty parameters are left out, and long ones are cut.</summary>
    /// <param name="onEventSent">Gets a <see cref="SendResult"/>.</param>
    public void TrackCustomEvent(
        string eventName, string category, string action, string label, double? value, Action<int>? onEventSent)
    {
        if (string.IsNullOrEmpty(eventName))
        {
            VexaLogger.LogError($"VexaPulseWrapper::TrackCustomEvent() - {eventName}, Name is null or empty ...");
            return;
        }

        List<(string Key, string? Value)> parameters = [];
        bool isTrimmed = false;
        Add("c", category, EVENT_FIELDS_LENGTH_LIMIT);
        Add("a", action, EVENT_FIELDS_LENGTH_LIMIT);
        Add("l", label, EVENT_FIELDS_LENGTH_LIMIT);
        if (value is { } number) Add("v", Write(number), NUMBER_LENGTH_LIMIT);
        Action<SendResult>? onSent = onEventSent is null ? null : result => onEventSent((int)result);
        VexaPulseWrapper.TryTrackEvent(eventName, parameters, EventType.customEvent, onSent, isTrimmed);

        void Add(string key, string text, int limit)
        {
            if (string.IsNullOrEmpty(text)) return;
            if (text.Length > limit)
            {
                VexaLogger.LogWarning(
                    $"VexaPulseWrapper::AddEventParameter - {eventName}, Name '{key}' exceeds {limit} characters. Trimming...");
                text = text[..limit];
                isTrimmed = true;
            }

            parameters.Add((key, text));
        }
    }

    /// <summary>At most ten decimals, with a point in every country.</summary>
    internal static string Write(double number) => number.ToString("0.##########", CultureInfo.InvariantCulture);

    /// <summary>Parameters without a value are left out.</summary>
    static void Track(string eventName, params (string Key, string? Value)[] parameters) => VexaPulseWrapper.TryTrackEvent(
        eventName, [.. parameters.Where(static parameter => parameter.Value is not null)], EventType.defaultEvent);
}
