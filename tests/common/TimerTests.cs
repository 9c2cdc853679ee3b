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
    public void Nobody_waits_longer_than_the_whole_time_when_the_clock_is_set_back()
    {
        Timer piggy = Add("piggy", hour);
        piggy.StartTimer();
        Time.Pass(1800);
        Time.SetWallClock(Time.UtcNow - TimeSpan.FromDays(1));
        Assert.Equal(3600, piggy.GetTimeLeft());
        Time.Pass(60);
        Relaunch();
        Add("piggy", hour, TimerAddRule.Cancel).StartTimer();
        Assert.Equal(3540, Timers.GetTimer("piggy")!.GetTimeLeft());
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
        Timers.Owner.DestroyNow();
        Save();
        StartStore();
        Launch();
    }
}
