namespace Quillotar;

/// <summary>Wants to know of every full-screen ad that is shown.</summary>
public interface IOnTrackAdImpressionEvent
{
    AnalyticsHelper.Trackers GetTracker();

    /// <param name="impressionCount">Shows in the life of this installation, this one included.</param>
    void TrackAdImpressionEvent(string network, string adType, string impressionCount, string keyword, ImpressionData? data);
}
