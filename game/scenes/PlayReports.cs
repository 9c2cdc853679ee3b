using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>Tells the game's makers, from time to time, what is played and watched.</summary>
public sealed class PlayReports : Component
{
    const int MINUTES_TRACK_INTERVAL = 5;
    const int FREE_REWARD_TRACK_TIMEOUT = 3600;
    const int MINIGAMES_PLAYTIME_TIMEOUT = 1800;
    const string ADS_WATCHED_KEY = "AdsWatched";
    const string MINIGAMES_PLAYTIME_TIME_KEY = "Minigames_Playtime_Time";
    const string MINIGAMES_PLAYTIME_STATE_KEY = "Minigames_Playtime_State";
    const string MINIGAMES_PLAYTIME_MINIGAME_KEY = "Minigames_Playtime_Minigame";
    const string MINIGAMES_PLAYTIME_EVENT_NAME = "minigames_playtime_after_";

    int last_minutes_tracked, sessionAdsWatched;
    bool isInFirstHour;

    /// <summary>Seconds of play when a minigame was last opened.</summary>
    int minigamesPlaytimeTime;
    MinigamesPlaytimeState minigamesPlaytimeState;

    enum MinigamesPlaytimeState
    {
        Waiting = 0,
        Tracking = 1,
        Tracked = 2,
    }

    public static PlayReports? Instance { get => field.Living(); private set; }

    static string PlayMinutes => ((int)(SavedData.total_play_time / 60)).ToString(CultureInfo.InvariantCulture);

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        JumperDropTracker.Begin();
        isInFirstHour = SavedData.total_play_time < FREE_REWARD_TRACK_TIMEOUT;
        last_minutes_tracked = (int)(SavedData.total_play_time / 60) / MINUTES_TRACK_INTERVAL * MINUTES_TRACK_INTERVAL;
        sessionAdsWatched = AdServices.total_shown;
        minigamesPlaytimeTime = SavedData.ReadInt(MINIGAMES_PLAYTIME_TIME_KEY);
        minigamesPlaytimeState = (MinigamesPlaytimeState)SavedData.ReadInt(MINIGAMES_PLAYTIME_STATE_KEY);
        StoryTimeManager.OnStoryTimeStarted += OnStoryTimeStarted;
        StoryTimeManager.OnStoryTimeFinished += OnStoryTimeFinished;
        AnimalManager.OnUnlockAnimal += OnUnlockAnimal;
        MinigameManager.OnMinigameStateChanged += OnMinigameStateChanged;
    }

    protected override void Update()
    {
        double played = SavedData.total_play_time;
        if (played / 60 >= last_minutes_tracked + MINUTES_TRACK_INTERVAL) CountAds();
        if (isInFirstHour && played >= FREE_REWARD_TRACK_TIMEOUT)
        {
            isInFirstHour = false;
            string hasCollected = SavedData.ReadInt(ShopUI.SAVEDATA_KEY_FREE_REWARD) > 0 ? "yes" : "no";
            AnalyticsWrapper.Firebase_TrackEvent("in_60_mins_collected_free_reward", ("name", hasCollected));
        }

        bool isTracking = minigamesPlaytimeState == MinigamesPlaytimeState.Tracking;
        if (isTracking && played >= minigamesPlaytimeTime + MINIGAMES_PLAYTIME_TIMEOUT) ReportMinigames();
    }

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(Instance, this)) return;
        StoryTimeManager.OnStoryTimeStarted -= OnStoryTimeStarted;
        StoryTimeManager.OnStoryTimeFinished -= OnStoryTimeFinished;
        AnimalManager.OnUnlockAnimal -= OnUnlockAnimal;
        MinigameManager.OnMinigameStateChanged -= OnMinigameStateChanged;
    }

    static void OnStoryTimeStarted(string name) => Report("Stories", $"Story Index {name.Split(' ')[0]} Started");

    static void OnStoryTimeFinished(string name)
    {
        Report("Stories", $"Story Number {StoryTimeManager.Instance?.GetFinishedStoryTimes().Count} Finished");
        Report("Stories", $"Story Index {name.Split(' ')[0]} Finished");
    }

    static void OnUnlockAnimal(string animalKey)
    {
        Report("Pets", $"Pet Number {AnimalManager.Instance?.GetUnlockedAnimalCount()} Purchased");
        Report("Pets", $"Pet Key {animalKey} Purchased");
    }

    static void Report(string category, string action) =>
        GoogleAnalytics.TrackEvent(category, action, PlayMinutes, (int)(SavedData.total_play_time / 60));

    static string NameInEvents(string minigame) =>
        BaseMinigameController.MinigameNameToReadable(minigame).ToLowerInvariant().Replace(' ', '_');

    void CountAds()
    {
        last_minutes_tracked += MINUTES_TRACK_INTERVAL;
        int adsWatchedOverTime = AdServices.total_shown - sessionAdsWatched;
        if (adsWatchedOverTime <= 0) return;
        sessionAdsWatched = AdServices.total_shown;
        SavedData.SetInt(ADS_WATCHED_KEY, SavedData.ReadInt(ADS_WATCHED_KEY) + adsWatchedOverTime);
    }

    /// <summary>A new minigame is open: from now on counts how long each is played.</summary>
    void OnMinigameStateChanged(Minigame minigame, MinigameState state)
    {
        if (state != MinigameState.Unlocked) return;
        minigamesPlaytimeTime = (int)SavedData.total_play_time;
        SavedData.SetInt(MINIGAMES_PLAYTIME_TIME_KEY, minigamesPlaytimeTime);
        SavedData.SetString(MINIGAMES_PLAYTIME_MINIGAME_KEY, minigame.ToString());
        SetState(MinigamesPlaytimeState.Tracking);
        foreach (Minigame each in Enum.GetValues<Minigame>()) SavedData.SetInt(BaseMinigameController.GetGameplayTimeKey(each), 0);
    }

    void ReportMinigames()
    {
        SetState(MinigamesPlaytimeState.Tracked);
        AnalyticsWrapper.Firebase_TrackEvent(
            MINIGAMES_PLAYTIME_EVENT_NAME + NameInEvents(SavedData.GetString(MINIGAMES_PLAYTIME_MINIGAME_KEY, "")),
            [
                .. Enum.GetValues<Minigame>()
                    .Select(static minigame => (minigame, Seconds: (long)SavedData.ReadInt(BaseMinigameController.GetGameplayTimeKey(minigame))))
                    .Where(static played => played.Seconds > 0)
                    .Select(static played => (NameInEvents($"{played.minigame}") + "_playtime", (object)played.Seconds)),
            ]);
    }

    void SetState(MinigamesPlaytimeState state)
    {
        minigamesPlaytimeState = state;
        SavedData.SetInt(MINIGAMES_PLAYTIME_STATE_KEY, (int)state);
    }
}
