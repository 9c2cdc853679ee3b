namespace Quillotar;

/// <summary>What a client of the event service is told by the kit and the game.</summary>
public interface IVexaPulseBaseListener
{
    void TrackConfigLoaded(string source, int loadTime);

    void TrackInstall(InstallTrackerData record);

    void TrackFPS(int seconds, int fps_total, int fps_minute);

    void TrackLocationFPS(string source, int fps);

    void TrackCustomEvent(string eventName, string category, string action, string label, double? value, Action<int>? onEventSent);

    void TrackPageView(string label, int? timeSpent);

    /// <param name="adLoadTime">Milliseconds.</param>
    void TrackAdLoaded(int adLoadTime, bool adLoadSuccess, string? loadFailReason, int loadAttempt, string adNetworkName, string adFormat);

    void TrackAdFinished(string network, string? source, string format, string location);

    void TrackAdClick(string network, string? source, string format, string location);

    void TrackAdMisconfiguration(string location, List<AppConfigAd> locationAds);
}
