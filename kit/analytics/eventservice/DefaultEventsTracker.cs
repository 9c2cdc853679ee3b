using System.Globalization;
using Quillotar.Utils;

namespace Quillotar.VexaPulsePackage;

/// <summary>Tells of each run that it has begun, that somebody really plays, how long by now, and how long in all.</summary>
public sealed class DefaultEventsTracker : Component
{
    const string SAVED_DATA_SAVE_KEY = "vexapulse_ping_last_timestamp";

    /// <summary>Between two ages of the installation, in seconds of play, a ping comes every so many seconds.</summary>
    readonly List<(int From, int To, int Interval)> pings = [];

    EventConfig? sessionConfig;
    int minClicks;
    float minSessionLength;
    int clickCount;
    bool sessionStartTracked;

    /// <summary>Seconds of this run.</summary>
    double timer;

    /// <summary>Seconds of play at the last ping, in this run or an earlier one.</summary>
    double lastEventTime;

    protected override void Start()
    {
        if (SavedData.first_run) DefaultEvents.TrackFirstOpen();
        DefaultEvents.TrackAppOpen();
        VexaPulseWrapper.onInitialized += ReadRules;
    }

    protected override void Update()
    {
        timer += TimeUtils.capped_unscaled_delta_time;
        if (!sessionStartTracked) TryStartSession();
        TryPing();
    }

    protected override void OnPause(bool paused)
    {
        if (paused) DefaultEvents.TrackGameplayTime(timer);
    }

    protected override void OnDestroyed() => VexaPulseWrapper.onInitialized -= ReadRules;

    /// <summary>Somebody has touched the game often enough, and stayed long enough.</summary>
    void TryStartSession()
    {
        if (Input.Pointer.IsPressed) clickCount++;
        if (sessionConfig is null || clickCount < minClicks || timer < minSessionLength) return;
        sessionStartTracked = true;
        DefaultEvents.TrackSessionStart();
    }

    void TryPing()
    {
        double played = SavedData.total_play_time;
        foreach ((int from, int to, int interval) in pings)
        {
            if (played - interval <= from || played - interval >= to) continue;
            if (interval <= 0 || (int)played < (int)lastEventTime + interval || (int)played % interval != 0) return;
            lastEventTime = played;
            SavedData.SetDouble(SAVED_DATA_SAVE_KEY, played);
            DefaultEvents.TrackPingEvent(timer);
            return;
        }
    }

    void ReadRules()
    {
        lastEventTime = SavedData.GetDouble(SAVED_DATA_SAVE_KEY);
        sessionConfig = VexaPulseWrapper.GetConfigForEvent("session_start");
        minClicks = sessionConfig?.GetInt("minClicks", 3) ?? 0;
        minSessionLength = sessionConfig?.GetFloat("minSessionLength", 5) ?? 0;
        foreach (KeyValue? range in VexaPulseWrapper.GetConfigForEvent("ping")?.pr ?? [])
        {
            if (range?.k?.Split('-') is [var first, var last]
                && TryRead(first, out int from) && TryRead(last, out int to) && TryRead(range.v, out int interval))
            {
                pings.Add((from, to, interval));
            }
        }

        static bool TryRead(string? text, out int number) =>
            int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }
}
