namespace Quillotar;

/// <summary>Wants to know of every full-screen ad that is shown, by the age of the installation.</summary>
public interface IOnTrackAdDayImpressionEvents
{
    AnalyticsHelper.Trackers GetTracker();

    void TrackAdDayImpressionEvents(int daysSinceInstall, string network, string adType, string impressionCount);
}
