using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>Keeps the timers by their keys, and reads a saved one when somebody first asks for it.</summary>
public sealed class TimerManager : Component
{
    const string TimerPrefix = "Timer_", TimerSuffixStart = "_StartTime", TimerSuffixTarget = "_TargetTime";

    /// <summary>Of what <see cref="Now"/> was at the last save, and how far ahead of the computer's clock.</summary>
    const string ClockKey = "Timers_Clock";

    readonly List<Timer> timerList = [];
    long latest, ahead;

    public static TimerManager? Instance { get => field.Living(); private set; }

    /// <summary>
    /// The Unix seconds by which timers go. They never go back: when the computer's clock is set back, they go on from where they were, until
    /// it has caught up with them.
    /// </summary>
    public long Now
    {
        get
        {
            // A clock that has been set right may still lack a few seconds: the years that it was behind have not passed.
            const long Nearly = 5;
            long clock = Time.UnixNow;
            ahead = clock >= latest - Nearly ? 0 : Math.Max(ahead, latest - clock);
            return latest = Math.Max(clock + ahead, latest);
        }
    }

    /// <summary>The timer of the key, made or changed by the rule. The caller starts it.</summary>
    public Timer AddTimer(string timerKey, TimeSpan time, TimerAddRule rule, out bool wasCompleted)
    {
        wasCompleted = false;
        if (GetTimer(timerKey) is not { } timer)
        {
            timer = new Timer(time, timerKey);
            timerList.Add(timer);
            return timer;
        }

        wasCompleted = timer.state == Timer.TimerState.COMPLETED;
        if (rule == TimerAddRule.ExtendTime)
        {
            timer.AddTime(time);
        }
        else if (rule == TimerAddRule.OverrideTime)
        {
            timer.SetTime(time, timerKey);
            timer.LoadedTimer(false);
            timer.StopTimer(activateTimerEndEvent: false);
        }

        return timer;
    }

    /// <summary>The timer of the key, from an earlier run too. None when there is none or its record cannot be read.</summary>
    public Timer? GetTimer(string timerKey)
    {
        if (timerList.Find(known => known.key == timerKey) is { } known) return known;
        Timer? timer = ReadTimer(timerKey);
        if (timer is not null) timerList.Add(timer);
        return timer;
    }

    /// <summary>It has not been deleted.</summary>
    public bool Knows(Timer timer) => timerList.Contains(timer);

    public void SaveTimer(Timer timer)
    {
        SavedData.SetString(StartKey(timer.key), string.Create(CultureInfo.InvariantCulture, $"{(int)timer.state}|{timer.GetStartTime()}"));
        SavedData.SetString(TargetKey(timer.key), timer.GetTargetTime().ToString(CultureInfo.InvariantCulture));
    }

    public void DeleteTimer(Timer timer)
    {
        if (SavedData.HasKey(StartKey(timer.key)))
        {
            SavedData.DeleteKey(StartKey(timer.key));
            SavedData.DeleteKey(TargetKey(timer.key));
        }

        timerList.Remove(timer);
    }

    /// <summary>For developers: every timer in memory reads as never started.</summary>
    public void ResetAllLoadedTimers()
    {
        Log.Info($"timer count: {timerList.Count}");
        foreach (Timer timer in timerList.ToArray())
        {
            timer.IsDone();
            timer.state = Timer.TimerState.NONE;
        }

        SaveTimers();
        timerList.Clear();
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        if (SavedData.GetString(ClockKey, "").Split('|') is [var now, var lead]
            && ReadSeconds(now, out long savedNow) && ReadSeconds(lead, out long savedLead))
        {
            (latest, ahead) = (savedNow, savedLead);
        }

        SavedData.Saving += SaveClock;
    }

    /// <summary>Looks at the clock, so that it knows where it was when somebody sets it.</summary>
    protected override void Update() => _ = Now;

    protected override void OnDestroyed() => SavedData.Saving -= SaveClock;

    static string StartKey(string timerKey) => TimerPrefix + timerKey + TimerSuffixStart;

    static string TargetKey(string timerKey) => TimerPrefix + timerKey + TimerSuffixTarget;

    Timer? ReadTimer(string timerKey)
    {
        if (!SavedData.HasKey(StartKey(timerKey))) return null;
        string[] pieces = SavedData.GetString(StartKey(timerKey), "").Split('|');
        if (!int.TryParse(pieces[0], CultureInfo.InvariantCulture, out int state)) return Fail($"'{timerKey}' type");
        if (pieces.Length < 2 || !ReadSeconds(pieces[1], out long start)) return Fail(StartKey(timerKey));
        if (!ReadSeconds(SavedData.GetString(TargetKey(timerKey)), out long target)) return Fail(TargetKey(timerKey));
        if (state == (int)Timer.TimerState.NONE) return null;

        // A save that does not know the clock yet: it has been as late as this.
        latest = Math.Max(latest, start);

        bool isComplete = state == (int)Timer.TimerState.COMPLETED;
        Timer timer = new(isComplete ? TimeSpan.Zero : TimeSpan.FromSeconds(target - start), timerKey);
        timer.SetStartTime(start);
        timer.SetTargetTime(target);
        timer.LoadedTimer(true);
        if (isComplete) timer.state = Timer.TimerState.COMPLETED;
        return timer;
    }

    /// <summary>A time that no calendar holds is as unreadable as a word.</summary>
    static bool ReadSeconds(string? text, out long seconds) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out seconds) && seconds >= 0
            && seconds <= DateTimeOffset.MaxValue.ToUnixTimeSeconds();

    static Timer? Fail(string what)
    {
        Log.Warning($"Timer {what} parse failed");
        return null;
    }

    void SaveClock() => SavedData.SetInPassing(ClockKey, string.Create(CultureInfo.InvariantCulture, $"{Now}|{ahead}"));

    /// <summary>For developers.</summary>
    void SaveTimers()
    {
        foreach (Timer timer in timerList)
        {
            Log.Info("saving timer  " + timer.key);
            SaveTimer(timer);
        }
    }
}
