using System.Globalization;

namespace Quillotar;

/// <summary>How many ads this installation has shown, kept over restarts as "1|30|5|6|0".</summary>
sealed class AdsPerMinuteTrackerData
{
    public readonly bool enabled;
    public int lastMinuteTracked;
    readonly int totalInterstitials, totalRewarded, totalPlayable;

    public AdsPerMinuteTrackerData(bool enabled) => this.enabled = enabled;

    public AdsPerMinuteTrackerData(string text)
    {
        string[] parts = text.Split('|');
        enabled = parts[0] == "1";
        lastMinuteTracked = int.Parse(parts[1], CultureInfo.InvariantCulture);
        totalInterstitials = int.Parse(parts[2], CultureInfo.InvariantCulture);
        totalRewarded = int.Parse(parts[3], CultureInfo.InvariantCulture);
        totalPlayable = int.Parse(parts[4], CultureInfo.InvariantCulture);
    }

    public int CurrentIntersitials => totalInterstitials + AdServices.interstitials_shown + AdServices.interstitial_videos_shown;

    public int CurrentRewarded => totalRewarded + AdServices.rewarded_videos_shown;

    public int CurrentPlayables => totalPlayable + AdServices.playables_shown;

    public string ToSavedDataString() =>
        $"{(enabled ? 1 : 0)}|{lastMinuteTracked}|{CurrentIntersitials}|{CurrentRewarded}|{CurrentPlayables}";
}
