namespace Mollips;

/// <summary>
/// A countdown on the wall clock, which goes on while the game is closed. Nothing ticks: it finds out that it has ended when somebody
/// asks, and tells its listeners then.
/// </summary>
public sealed class Timer
{
    TimeSpan timeLeft;
    long startTime, targetTime;
    bool justLoaded;
    bool isEnding;

    public Timer() { }

    public Timer(TimeSpan time, string timerKey) => SetTime(time, timerKey);

    public delegate void TimerHandler(string timerKey);

    /// <summary>Once, when it completes; the timer still reads as running then.</summary>
    public event TimerHandler? TimerEndEvent;

    /// <summary>Saved by its number.</summary>
    public enum TimerState
    {
        NONE = 0,
        COMPLETED = 1,
        RUNNING = 2,
    }

    public TimerState state { get; internal set; }

    public string key { get; private set; } = "";

    static long Now => TimerManager.Instance!.Now;

    /// <summary>Starts it afresh, or lets a timer from an earlier run go on. One that runs or is complete stays as it is.</summary>
    public void StartTimer()
    {
        if (state != TimerState.NONE) return;
        state = TimerState.RUNNING;
        isEnding = false;
        if (justLoaded)
        {
            justLoaded = false;
            return;
        }

        startTime = Now;
        targetTime = startTime + Seconds(timeLeft);
        this.SaveTimer();
    }

    public bool IsDone()
    {
        // Whatever the clock says later.
        if (state == TimerState.COMPLETED) return true;
        if (targetTime > Now) return false;
        if (state == TimerState.RUNNING && !isEnding) Complete();
        return true;
    }

    /// <summary>Whole seconds, never below 0.</summary>
    public long GetTimeLeft() => IsDone() ? 0 : targetTime - Now;

    /// <param name="activateTimerEndEvent">It counts as completed and its listeners are told; else it is as if never started.</param>
    public void StopTimer(bool activateTimerEndEvent)
    {
        if (activateTimerEndEvent)
        {
            Complete();
            return;
        }

        state = TimerState.NONE;
        this.SaveTimer();
    }

    /// <summary>Moves the end of a running timer, sooner for a negative span.</summary>
    public void AddTime(TimeSpan time)
    {
        timeLeft += time;
        if (state != TimerState.RUNNING) return;
        targetTime += Seconds(time);
        this.SaveTimer();
    }

    public long GetStartTime() => startTime;

    public void SetStartTime(long unixTime) => startTime = unixTime;

    public long GetTargetTime() => targetTime;

    public void SetTargetTime(long unixTime) => targetTime = unixTime;

    public void SetTime(TimeSpan time, string saveKey)
    {
        timeLeft = time;
        key = saveKey;
    }

    /// <summary>Whether its times come from an earlier run and count on when it is started.</summary>
    public void LoadedTimer(bool justLoaded) => this.justLoaded = justLoaded;

    static long Seconds(TimeSpan span) => (long)span.TotalSeconds;

    void Complete()
    {
        isEnding = true;
        try
        {
            TimerEndEvent?.Invoke(key);
        }
        finally
        {
            // Unless a listener has started it anew. One that was deleted must not come back.
            if (isEnding)
            {
                isEnding = false;
                state = TimerState.COMPLETED;
                if (TimerManager.Instance!.Knows(this)) this.SaveTimer();
            }
        }
    }
}
