using Quillotar.Logging;

namespace Quillotar;

/// <summary>Reports once each how many ads were watched by the time of 30, 60, 120 and 300 minutes of play.</summary>
public static class AdsPerMinuteTracker
{
    const string ADS_OVER_TIME_SAVEDATA_KEY = "AdsPerMinute";

    static readonly int[] minutesToTrack = [30, 60, 120, 300];
    static bool initialized;

    /// <summary>An event could not be sent. It and those after it wait for the next start.</summary>
    static bool has_failed;
    static AdsPerMinuteTrackerData? data;

    public static bool IsEnabled => data is { enabled: true };

    /// <summary>At each start. Installations whose first run did not count are never counted.</summary>
    public static void Init()
    {
        initialized = has_failed = false;
        data = null;
        if (!SavedData.initialized) return;
        if (SavedData.first_run)
        {
            VexaLogger.Log("User first run, AdsPerMinuteTracker will be enabled.");
            data = new AdsPerMinuteTrackerData(enabled: true);
        }
        else if (SavedData.GetJSON(ADS_OVER_TIME_SAVEDATA_KEY) is { Length: > 0 } text)
        {
            data = Read(text);
        }

        initialized = true;
    }

    public static void Update()
    {
        if (!initialized)
        {
            Init();
            return;
        }

        if (has_failed || data is not { enabled: true }) return;
        foreach (int minutes in minutesToTrack)
        {
            if (data.lastMinuteTracked >= minutes || SavedData.total_play_time / 60 < minutes) continue;
            TrySendAdsWatchedEventUnique(minutes);
            return;
        }
    }

    /// <summary>Also on every pause and resume.</summary>
    public static void OnApplicationQuit() => SaveData();

    static void TrySendAdsWatchedEventUnique(int minutes)
    {
        has_failed = !FirebaseAnalytics.LogEvent(
            $"ads_in_{minutes}_mins",
            ("rewardedWatched", (long)data!.CurrentRewarded),
            ("interstitialWatched", (long)data.CurrentIntersitials),
            ("playableWatched", (long)data.CurrentPlayables));
        if (has_failed) return;
        data.lastMinuteTracked = minutes;
        SaveData();
    }

    static void SaveData()
    {
        if (data is not null) SavedData.SetJSON(ADS_OVER_TIME_SAVEDATA_KEY, data.ToSavedDataString());
    }

    static AdsPerMinuteTrackerData? Read(string text)
    {
        try
        {
            return new AdsPerMinuteTrackerData(text);
        }
        catch (Exception e) when (e is FormatException or OverflowException or IndexOutOfRangeException)
        {
            VexaLogger.LogWarning($"The saved count of ads cannot be read: \"{text}\"");
            return null;
        }
    }
}
