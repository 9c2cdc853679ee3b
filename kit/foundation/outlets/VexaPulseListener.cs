namespace Quillotar;

/// <summary>Passes the kit's events on to the client of the event service; without one they are gone.</summary>
public static class VexaPulseListener
{
    static IVexaPulseBaseListener? vexaPulseListener;

    public static void SetListener(IVexaPulseBaseListener? listener) => vexaPulseListener = listener;

    /// <param name="loadTime">Milliseconds.</param>
    public static void TrackConfigLoaded(string source, int loadTime) => vexaPulseListener?.TrackConfigLoaded(source, loadTime);

    /// <param name="record">Another game of the maker has led to this installation.</param>
    public static void TrackInstall(InstallTrackerData record) => vexaPulseListener?.TrackInstall(record);

    public static void TrackFPS(int seconds, int fps_total, int fps_minute) => vexaPulseListener?.TrackFPS(seconds, fps_total, fps_minute);

    public static void TrackLocationFPS(string source, int fps) => vexaPulseListener?.TrackLocationFPS(source, fps);

    public static void TrackCustomEvent(
        string eventName, string category, string action, string label, double? value = null, Action<int>? onEventSent = null) =>
        vexaPulseListener?.TrackCustomEvent(eventName, category, action, label, value, onEventSent);

    public static void TrackPageView(string label, int? timeSpent = null) => vexaPulseListener?.TrackPageView(label, timeSpent);

    /// <param name="adLoadTime">Milliseconds.</param>
    public static void TrackAdLoaded(
        int adLoadTime, bool adLoadSuccess, string? loadFailReason, int loadAttempt, string adNetworkName, string adFormat) =>
        vexaPulseListener?.TrackAdLoaded(adLoadTime, adLoadSuccess, loadFailReason, loadAttempt, adNetworkName, adFormat);

    /// <param name="source">Who sold the ad, where the network buys from others.</param>
    public static void TrackAdFinished(string network, string? source, string format, string location) =>
        vexaPulseListener?.TrackAdFinished(network, source, format, location);

    public static void TrackAdClick(string network, string? source, string format, string location) =>
        vexaPulseListener?.TrackAdClick(network, source, format, location);

    public static void TrackAdMisconfiguration(string location, List<AppConfigAd> locationAds) =>
        vexaPulseListener?.TrackAdMisconfiguration(location, locationAds);
}
