using Mollips;
using Quillotar;
using Timer = Mollips.Timer;

namespace Tests;

public sealed class TimerTests : FreshKit
{
    static readonly TimeSpan hour = TimeSpan.FromHours(1);

    readonly List<string> ended = [];

    public TimerTests()
    {
        Time.SetWallClock(new DateTime(2026, 12, 22, 12, 0, 0, DateTimeKind.Utc));
        StartStore();
        Launch();
    }

    static TimerManager Timers => TimerManager.Instance!;

    [Fact]
    public void A_countdown_goes_on_while_the_game_is_closed_and_ends_once()
    {
        Add("egg", hour + TimeSpan.FromSeconds(0.9)).StartTimer();
        Assert.Equal($"2|{Time.UnixNow}", SavedData.GetString("Timer_egg_StartTime"));
        Assert.Equal($"{Time.UnixNow + 3600}", SavedData.GetString("Timer_egg_TargetTime"));
        Time.Pass(1800);
        Relaunch();
        Timer egg = Add("egg", hour, TimerAddRule.Cancel);
        Assert.Equal(Timer.TimerState.NONE, egg.state);
        egg.StartTimer();
        Assert.Equal(1800, egg.GetTimeLeft());

        Time.Pass(1799);
        Assert.False(egg.IsDone());
        Relaunch();
        Time.Pass(1);
        egg = Timers.GetTimer("egg")!;
        egg.TimerEndEvent += ended.Add;
        Assert.True(egg.IsDone());
        Assert.Empty(ended); // nobody has let it go on yet
        egg.StartTimer();
        Assert.True(egg.IsDone() && egg.GetTimeLeft() == 0);
        Assert.Equal(["egg"], ended);

        Relaunch();
        egg = Timers.AddTimer("egg", hour, TimerAddRule.Cancel, out bool wasCompleted);
        egg.StartTimer();
        Assert.True(wasCompleted);
        Assert.Equal(Timer.TimerState.COMPLETED, egg.state);
    }

    [Fact]
    public void Adding_again_resets_extends_or_leaves_a_timer()
    {
        Timer fridge = Add("fridge", hour);
        fridge.StartTimer();
        Add("fridge", TimeSpan.FromMinutes(-50), TimerAddRule.ExtendTime);
        Assert.Equal(600, fridge.GetTimeLeft());
        Assert.Same(fridge, Add("fridge", hour, TimerAddRule.Cancel));
        Assert.Equal(600, fridge.GetTimeLeft());
        Add("fridge", hour);
        Assert.StartsWith("0|", SavedData.GetString("Timer_fridge_StartTime"));
        Relaunch();
        Assert.Null(Timers.GetTimer("fridge")); // reset and never started again

        fridge = Add("fridge", TimeSpan.Zero);
        fridge.StartTimer();
        Assert.True(fridge.IsDone());
        fridge.DeleteTimer();
        Assert.False(SavedData.HasKey("Timer_fridge_StartTime") || SavedData.HasKey("Timer_fridge_TargetTime"));
        Assert.Null(Timers.GetTimer("fridge"));
    }

    [Fact]
    public void Its_listeners_may_ask_it_again_fail_or_start_it_anew()
    {
        Timer chair = Add("chair", hour);
        chair.StartTimer();
        Time.Pass(3600);
        chair.TimerEndEvent += key =>
        {
            ended.Add($"{key} {chair.state} {chair.GetTimeLeft()}");
            if (ended.Count == 1) Add("chair", hour).StartTimer();
            else throw new InvalidOperationException("on purpose");
        };
        Assert.True(chair.IsDone());
        Assert.Equal((Timer.TimerState.RUNNING, 3600), (chair.state, chair.GetTimeLeft()));

        Time.Pass(3600);
        Assert.Throws<InvalidOperationException>(() => chair.IsDone());
        Assert.True(chair.IsDone());
        Assert.Equal(["chair RUNNING 0", "chair RUNNING 0"], ended);
    }

    [Fact]
    public void One_that_its_own_listener_deletes_stays_away()
    {
        Timer egg = Add("egg", hour);
        egg.StartTimer();
        egg.TimerEndEvent += _ => egg.DeleteTimer();
        Time.Pass(3600);
        Assert.True(egg.IsDone());
        Assert.Null(Timers.GetTimer("egg"));

        // Another one under its key is not touched either.
        egg = Add("egg", hour);
        egg.StartTimer();
        egg.TimerEndEvent += _ =>
        {
            egg.DeleteTimer();
            Add("egg", hour).StartTimer();
        };
        Time.Pass(3600);
        Assert.True(egg.IsDone());
        Relaunch();
        Add("egg", hour, TimerAddRule.Cancel).StartTimer();
        Assert.Equal(3600, Timers.GetTimer("egg")!.GetTimeLeft());
    }

    [Fact]
    public void A_clock_that_is_set_back_takes_nothing_away_and_makes_nobody_wait_longer()
    {
        Timer egg = Add("egg", TimeSpan.FromMinutes(20)), piggy = Add("piggy", hour);
        egg.StartTimer();
        piggy.StartTimer();
        Time.Pass(1800);
        Assert.True(egg.IsDone());
        SetClock(-TimeSpan.FromDays(1));
        Assert.Equal((true, 1800), (egg.IsDone(), piggy.GetTimeLeft()));

        Time.Pass(60);
        SetClock(-TimeSpan.FromDays(1));
        Relaunch();
        Time.Pass(60);
        Timers.GetTimer("piggy")!.StartTimer();
        Assert.Equal((true, 1680), (Timers.GetTimer("egg")!.IsDone(), Timers.GetTimer("piggy")!.GetTimeLeft()));

        // When it is right again, or nearly, all is as if nothing had been.
        SetClock(TimeSpan.FromDays(2) - TimeSpan.FromSeconds(2));
        World.Step(Frame);
        Time.Pass(60);
        Assert.Equal(1622, Timers.GetTimer("piggy")!.GetTimeLeft());

        static void SetClock(TimeSpan change)
        {
            World.Step(Frame);
            Time.SetWallClock(Time.UtcNow + change);
        }
    }

    [Theory]
    [InlineData("x|5", "6")]
    [InlineData("2|x", "6")]
    [InlineData("2", "6")]
    [InlineData("2|5", "x")]
    [InlineData("2|5", null)]
    [InlineData("2|5", "9223372036854775807")]
    public void A_damaged_record_counts_as_none(string start, string? target)
    {
        SavedData.SetString("Timer_egg_StartTime", start);
        if (target is not null) SavedData.SetString("Timer_egg_TargetTime", target);
        Assert.Null(Timers.GetTimer("egg"));
        Add("egg", hour).StartTimer();
        Relaunch();
        Assert.NotNull(Timers.GetTimer("egg"));
    }

    static Timer Add(string key, TimeSpan time, TimerAddRule rule = TimerAddRule.OverrideTime) => Timers.AddTimer(key, time, rule, out _);

    static void Launch() => new SceneObject("timers").Add<TimerManager>();

    static void Relaunch()
    {
        Save();
        Timers.Owner.DestroyNow();
        StartStore();
        Launch();
    }
}
