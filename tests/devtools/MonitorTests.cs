using Quillotar;
using Quillotar.PerformanceMonitor;
using Quillotar.PerformanceMonitor.Graph;
using Quillotar.Utils.Debug.Console;

namespace Tests;

public sealed class MonitorTests : FreshKit
{
    const string Switch = "vexa_perfomance_monitor_enabled";

    static PerformancePopUp PopUp => DebugConsole.instance!.Owner.GetInChildren<PerformancePopUp>()!;

    static bool IsShown => DebugConsole.instance!.Owner.GetInChildren<PerformancePopUp>() != null;

    static Rect Place => PopUp.Owner.RectTransform.WorldRect;

    [Fact]
    public void It_tells_the_true_figures_and_comes_back_after_a_restart_until_it_is_switched_off()
    {
        Begin(isOn: false);
        Assert.False(IsShown);
        DebugConsole.instance!.Open();
        DebugConsole.instance.console.ShowTab("General");
        Wait(0.1f);
        ConsoleHand.Press("Enable Pop Up");
        Save();
        StartKit();
        Play(100);
        Assert.Equal("FPS:  60", PopUp.frameIndicator.Text.Value);
        string[] memory = PopUp.memoryIndicator.Text.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        double used = Environment.WorkingSet / 1048576.0;
        Assert.InRange(int.Parse(memory[1]), used * 0.9, used * 1.1);
        Assert.Equal(ConsoleControls.Green, PopUp.frameIndicator.image.Colour);
        for (int i = 0; i < 10; i++) World.Step(0.15f);
        Assert.Equal("FPS:  07", PopUp.frameIndicator.Text.Value);
        Assert.Equal(ConsoleControls.Red, PopUp.frameIndicator.image.Colour);

        DebugConsole.instance!.Open();
        DebugConsole.instance.console.ShowTab("General");
        Wait(0.1f);
        ConsoleHand.Press("Disable Pop Up");
        Assert.False(IsShown);
        Assert.Equal(0, SavedData.ReadInt(Switch));
    }

    [Fact]
    public void Whoever_types_its_name_sees_it_without_the_code_in_this_run_only()
    {
        DebugConsole.KEY = "0";
        Begin(isOn: false);
        for (int i = 0; i < 7; i++) Tap(new Vector2(1590, 890));
        Input.Typed("performance\n");
        Wait(0.1f);
        DebugConsole.KEY = "";
        Assert.True(IsShown);
        Assert.Equal(0, SavedData.ReadInt(Switch));
    }

    [Fact]
    public void However_it_is_dragged_expanded_or_the_window_shrinks_all_of_it_stays_in_sight()
    {
        Begin(isOn: true);
        new SceneObject("events").Add<EventSystem>();
        Wait(0.1f);
        Vector2 grip = Place.Centre - Place.Min;
        Drag(new Vector2(800, 500));
        Assert.True(Vector2.Distance(new Vector2(800, 500) - grip, Place.Min) <= 1, "It does not stay under the finger.");
        foreach (Vector2 corner in (Vector2[])[new(0, 0), new(1600, 0), new(1600, 900), new(0, 900)])
        {
            Drag(corner);
            PopUp.ExpandCollapse();
            Wait(0.1f);
            AssertWhole();
            PopUp.ExpandCollapse();
            Wait(0.1f);
            AssertWhole();
        }

        Screen.Resize(600, 900);
        Wait(0.1f);
        AssertWhole();

        static void Drag(Vector2 to)
        {
            Vector2 from = Place.Centre;
            Input.Began(1, from);
            Wait(0.1f);

            // The drag begins with the first way that is long enough.
            Input.Moved(1, from + new Vector2(0, 10));
            Wait(0.1f);
            Input.Moved(1, to + new Vector2(0, 10));
            Wait(0.1f);
            Input.Ended(1, to + new Vector2(0, 10));
            Wait(0.1f);
        }

        static void AssertWhole()
        {
            Assert.True(Place.Min.X >= -0.1f && Place.Min.Y >= -0.1f, $"{Place}");
            Assert.True(Place.Max.X <= Screen.Width + 0.1f && Place.Max.Y <= Screen.Height + 0.1f, $"{Place}");
        }
    }

    [Theory]
    [InlineData(1600)]
    [InlineData(506)]
    public void It_is_no_larger_than_the_rest_of_the_console_and_hides_no_line_of_the_log(int width)
    {
        Screen.Resize(width, 900);
        Begin(isOn: true);
        DebugConsole.instance!.Open();
        DebugConsole.instance.console.ShowTab("Logs");
        for (int i = 0; i < 100; i++) Log.Info($"line {i}");
        Wait(0.1f);
        Assert.InRange(Place.Width, 0, Screen.Width / 2);
        AssertInSight();
        PopUp.ExpandCollapse();
        Wait(0.1f);
        AssertInSight();

        static void AssertInSight() => Assert.True(LogEntry.Instances[^1].Owner.RectTransform.WorldRect.Min.Y >= Place.Max.Y);
    }

    [Fact]
    public void With_its_graphs_it_allocates_nothing()
    {
        Begin(isOn: true);
        PopUp.ExpandCollapse();

        // Until the game has tested itself.
        Play(600, rates: 20);

        // The game itself saves now and then.
        Assert.Equal(0, Enumerable.Range(0, 5).Min(_ => BytesOf(static () => Play(120, rates: 20))));

        static long BytesOf(Action play)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            play();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(15, 0.25f)]
    [InlineData(22.5f, 0.375f)]
    [InlineData(45, 0.75f)]
    [InlineData(144, 1)]
    public void Each_band_of_a_graph_has_its_own_scale(float value, float height)
    {
        GraphVerticalSection[] sections = [new(15, 20, Colour.White), new(30, 20, Colour.White), new(60, 40, Colour.White)];
        UILineRenderer line = new(sections, secondsToSave: 60, startValue: 1) { Line = null! };
        Assert.Equal(height, line.RecalculateValue(value), 4);
    }

    [Fact]
    public void Only_one_chart_of_frame_times_lives_and_a_press_in_the_corner_hides_it()
    {
        for (int i = 0; i < 2; i++) new SceneObject("performance").Add<PerformanceMonitor>();
        Play(150);
        List<PerformanceMonitor> charts = [];
        Scenes.FindAll(charts);
        SceneObject chart = Assert.Single(charts).Owner;
        Assert.Equal("60.0 fps", chart.GetInChildren<Text>()!.Value);
        Assert.NotNull(chart.GetInChildren<Lines>());
        Tap(new Vector2(10, 890));
        Assert.Null(chart.GetInChildren<Lines>());
        Tap(new Vector2(10, 890));
        Assert.NotNull(chart.GetInChildren<Lines>());
    }

    static void Play(int frames, int rates = 1)
    {
        for (int i = 0; i < frames; i++) World.Step(1f / (60 + (i % rates)), draw: true);
    }

    static void Begin(bool isOn)
    {
        StartKit();
        SavedData.SetInt(Switch, isOn ? 1 : 0);
        Save();
        StartKit();
        Wait(0.1f);
    }
}
