using Quillotar;
using Quillotar.Utils.Debug;
using Quillotar.Utils.Debug.Console;

namespace Tests;

public sealed class ConsoleTests : FreshKit
{
    /// <summary>The digest of "open sesame".</summary>
    internal const string Digest =
        "8470cdd3bf1ef85d5f092bce5ae5af97ce50820481bf43b2413807fec37e2785"
        + "b533a65d4c7d71695b141d81ebcd4b6c4def4284e6067f0b9ddc318b1b230205";

    static readonly Vector2 corner = new(1590, 890), elsewhere = new(700, 300);

    public ConsoleTests()
    {
        DebugConsole.KEY = Digest;
        StartKit();
        Wait(0.1f);
    }

    static DebugConsole Console => DebugConsole.instance!;

    public override void Dispose()
    {
        DebugConsole.IsPublished = false;
        base.Dispose();
    }

    [Fact]
    public void Only_seven_presses_in_a_row_and_the_exact_code_open_it()
    {
        for (int i = 0; i < 6; i++) Tap(corner);
        Tap(elsewhere);
        for (int i = 0; i < 6; i++) Tap(corner);
        Type("open sesame");
        Assert.False(DebugConsole.console_open);
        Tap(corner);
        Type("open sesame ");
        Assert.False(DebugConsole.console_open);
        Type("open sesame");
        Assert.False(DebugConsole.console_open);
        Open();
        Assert.True(DebugConsole.console_open);
        Type("close");
        Assert.False(DebugConsole.console_open);
        Assert.Equal(0, SavedData.ReadInt("debug_console_enabled"));
    }

    [Fact]
    public void Whoever_builds_the_game_opens_it_again_without_a_code()
    {
        DebugConsole.KEY = "";
        Console.Open();
        Console.Close();
        for (int i = 0; i < 7; i++) Tap(corner);
        Assert.True(DebugConsole.console_open);
    }

    [Fact]
    public void Where_players_have_it_nobody_opens_it_without_a_code_not_even_a_save_that_says_it_was_open()
    {
        Open();
        (DebugConsole.KEY, DebugConsole.IsPublished) = ("", true);
        Save();
        StartKit();
        Wait(0.1f);
        Assert.False(DebugConsole.console_open);
        Open();
        Type("");
        Assert.False(DebugConsole.console_open);

        DebugConsole.KEY = Digest;
        SavedData.SetInt("debug_console_enabled", 1);
        Save();
        StartKit();
        Wait(0.1f);
        Assert.True(DebugConsole.console_open);
    }

    [Fact]
    public void The_game_below_feels_no_finger_and_gets_an_end_for_each_that_was_down()
    {
        Ear ear = new SceneObject("game").Add<Ear>();
        for (int i = 0; i < 7; i++) Tap(corner);
        Input.Began(1, elsewhere);
        Wait(0.1f);
        Console.Open();
        Wait(0.1f);
        Assert.Equal(TouchPhase.Canceled, ear.Last);
        ear.Last = null;
        Input.Ended(1, elsewhere);
        Tap(elsewhere);
        Input.Scrolled(Vector2.One);
        Input.Began(1, elsewhere);
        Wait(0.1f);
        Input.KeyPressed(Key.Escape);
        Wait(0.1f);
        Assert.False(DebugConsole.console_open);
        Assert.Null(ear.Last);
        Input.Ended(1, elsewhere);
        Tap(elsewhere);
        Assert.Equal(TouchPhase.Ended, ear.Last);
    }

    [Fact]
    public void Repeated_lines_share_a_row_and_an_error_stays_marked_until_somebody_has_seen_it()
    {
        Log.Warning("early");
        Open();
        ConsoleButton logs = Console.console.LogsConsoleButton!;
        Assert.Equal(ConsoleControls.Yellow, logs.WarningColor);
        for (int i = 0; i < 3; i++) Log.Exception(new InvalidOperationException("lost"));
        Log.Warning("late");
        Wait(0.1f);
        Assert.Equal(ConsoleControls.Red, logs.WarningColor);
        Assert.Equal(ConsoleControls.Red, Console.console.warningImage.Colour);
        Assert.Equal(["", "x3", ""], LogEntry.Instances.TakeLast(3).Select(static row => row.Counter.Value));

        Console.console.ClearIndicator();
        Log.Warning("later");
        Wait(0.1f);
        Assert.Equal(ConsoleControls.Yellow, logs.WarningColor);
    }

    [Fact]
    public void What_went_wrong_before_the_first_scene_is_told_too()
    {
        Log.Error("The disk is full");
        StartKit();
        Open();
        Assert.True(Console.console.LogsConsoleButton!.HasError);
    }

    [Fact]
    public void A_damaged_save_raises_the_alarm()
    {
        Open();
        ConsoleButton logs = Console.console.LogsConsoleButton!;
        Assert.False(logs.WarningEnabled);
        File.WriteAllText(MainFile, "{");
        StartStore();
        Wait(0.1f);
        Assert.True(logs.WarningEnabled);
    }

    [Fact]
    public void A_flood_of_lines_from_any_thread_leaves_the_newest_and_no_memory()
    {
        Open();
        Console.console.ShowTab("Logs");
        Say(2000);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        OnAnotherThread(() => Say(10000));
        Assert.True(GC.GetTotalMemory(forceFullCollection: true) - before < 1_000_000);
        string[] shown = [.. LogEntry.Instances.Select(static row => row.full_text).Where(static text => text.StartsWith("line"))];
        Assert.Equal(DebugConsole.MostLogs, shown.Length);
        Assert.StartsWith("line 9999\n", shown[^1]);

        static void Say(int lines)
        {
            for (int i = 0; i < lines; i++)
            {
                Log.Info($"line {i}");
                if (i % 5 == 4) World.Step(1f / 30);
            }
        }
    }

    [Fact]
    public void While_it_is_open_a_frame_allocates_nothing_but_the_blinking_caret()
    {
        Open();
        Console.console.ShowTab("Logs");
        int greedy = 0;
        for (int i = 0; i < 600; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            World.Step(1f / 60, draw: true);

            // Until the game has tested itself.
            if (i >= 360 && GC.GetAllocatedBytesForCurrentThread() > before) greedy++;
        }

        Assert.InRange(greedy, 0, 8);
    }

    [Fact]
    public void A_line_tells_for_a_while_that_it_is_copied_and_no_longer_when_its_tab_was_left()
    {
        Open();
        Console.console.ShowTab("Logs");
        Log.Info("moon");
        Wait(0.1f);
        LogEntry row = LogEntry.Instances[^1];
        foreach (Action end in (Action[])[static () => Wait(3.1f), static () => Console.console.ShowTab("General")])
        {
            row.CopyToClipboard();
            row.CopyToClipboard();
            Assert.Equal("Coppied!", row.CopyButton.Value);
            end();
            Assert.Equal("Copy", row.CopyButton.Value);
        }
    }

    [Fact]
    public void What_is_typed_runs_a_command_and_the_code_is_never_shown()
    {
        string? heard = null;
        DebugConsole.AddCommand("sing", "Sings", line => heard = line, enable_on_locked_console: true);
        for (int i = 0; i < 7; i++) Tap(corner);
        Type("sing softly");
        Assert.Equal("sing softly", heard);
        Assert.False(DebugConsole.console_open);
        Input.Typed("open");
        Wait(0.1f);
        Assert.DoesNotContain("open", Console.input_field.Label.Value);
        Type(" sesame");
        Assert.True(DebugConsole.console_open);

        Type("open sesame");
        Type(" sing");
        Type("singing");
        Type("help me");
        string[] rows = [.. LogEntry.Instances.Select(static row => row.full_text)];
        Assert.DoesNotContain(rows, static row => row.Contains("sesame"));
        Assert.Equal("Command 'singing' not found, use 'help' to get all commands", rows[^2]);
        Assert.Contains("\n'close' - Closes console\n'help' - List of all commands", rows[^1]);
        Assert.Equal("sing softly", heard);
    }

    [Fact]
    public void A_service_says_something_only_while_its_switch_is_on()
    {
        Open();
        SDKDebug.ServiceName service = SDKDebug.ServiceName.StatsTracker;
        for (int i = 0; i < 1000; i++) SDKDebug.Log(service, $"said {i}");
        Console.console.ShowTab("SDK Debugging Logs");
        Wait(0.1f);
        LogEntry[] rows = [.. LogEntry.Instances.Where(static row => row.is_debug_log)];
        Assert.Equal(DebugConsole.MostLogs, rows.Length);
        Assert.StartsWith("said 999\n", rows[^1].full_text);
        Assert.DoesNotContain(rows, static row => row.Owner.IsActive);
        Console.console.ShowTab("SDK Debugging");
        Wait(0.1f);
        Press("Disabled");
        Assert.All(rows, static row => Assert.True(row.Owner.IsActive));
        Assert.True(SDKDebug.IsServiceInTestMode(service));
    }

    [Fact]
    public void Game_speed_keeps_within_its_ends_and_outlives_the_console()
    {
        Open();
        Console.console.ShowTab("General");
        Wait(0.1f);
        TextField field = Console.console.tabArea.GetInChildren<TextField>()!;
        foreach ((string typed, float speed, string shown) in ((string, float, string)[])
            [("10", 5, "5"), ("0", 0.25f, "0.25"), ("abc", 0.25f, "abc"), ("1,5", 0.25f, "1,5"), ("NaN", 0.25f, "NaN"), ("4.9", 4.9f, "4.9")])
        {
            field.Value = "";
            field.BeginEdit();
            Type(typed);
            Assert.Equal((speed, shown), (Time.Scale, field.Value));
        }

        Press("Faster");
        Assert.Equal("5.00", field.Value);
        Console.Close();
        Assert.Equal(5, Time.Scale);
    }

    [Fact]
    public void Ads_may_come_soon_and_then_as_rarely_as_before()
    {
        Open();
        Console.console.ShowTab("Stats");
        Wait(1);
        Press("Shorten Timers");
        Assert.InRange(AdServices.forced_ads_timeout, 4, 5);
        Wait(4.6f);
        Assert.StartsWith("Forced Ads Timeout: .", Console.console.GetTab<ContentStats>("Stats")!.Lines[0].Value);
        Wait(1);
        Assert.Equal("Forced Ads Timeout: Ready To Show", Console.console.GetTab<ContentStats>("Stats")!.Lines[0].Value);
        Press("Restore Timers");
        Assert.InRange(AdServices.forced_ads_timeout, 89, 90);
    }

    [Fact]
    public void Another_test_variant_holds_at_once_and_after_a_restart()
    {
        Open();
        Console.console.ShowTab("A/B");
        Wait(0.1f);
        List<TextField> fields = Console.console.tabArea.GetAllInChildren<TextField>();
        (fields[0].Value, fields[1].Value) = ("12", "x");
        Wait(0.1f);
        Press("Assign");
        Assert.Equal((0, "12"), (ABTesting.test_id, fields[0].Value));
        fields[1].Value = "3";
        Press("Assign");
        Assert.Equal((12, 3, ""), (ABTesting.test_id, ABTesting.variant_id, fields[0].Value));
        Save();
        StartKit();
        Assert.Equal((12, 3), (ABTesting.test_id, ABTesting.variant_id));
    }

    [Fact]
    public void The_tab_of_the_makers_own_ad_network_tells_what_the_network_has_really_done()
    {
        AndroidStandIn android = new() { Answers = { ["getTargetAdCampaign"] = "winter", ["getFilters"] = (string[])["dogs"] } };
        Android.Side = android;
        StartKit();
        Assert.Null(Console.console.GetButtonForTab("VexaAds"));
        AdService network = AdServices.unintialized_ad_services.First(static service => service.service_id == AdService.SERVICE_VEXAADS);
        SmallNetwork.Start([SmallNetwork.Place("reward_coins", SmallNetwork.Ad(network))], network);
        AppConfig.settings!.vexa_ads_capping_game_capping_enabled = true;
        Open();
        Console.console.ShowTab("VexaAds");
        Wait(0.1f);
        ContentVexaAds tab = Console.console.GetTab<ContentVexaAds>("VexaAds")!;
        Assert.Equal("Filters: dogs; Target campaign: winter", $"{tab.Filters.Value}; {tab.Campaign.Value}");
        Assert.Equal((false, false, true), (tab.CampaignCapping.IsOn, tab.CreativeCapping.IsOn, tab.GameCapping.IsOn));
        Tap(tab.GameCapping.Owner.RectTransform.WorldRect.Centre);
        Assert.Equal("getInstance.setGameCappingState(False)", android.Calls[^1]);

        Assert.Equal(Colour.White, tab.CachedButtons["video"].State);
        network.SetAdCached(null, "video");
        Press("Rewarded video");
        Assert.Equal(ConsoleControls.Green, tab.CachedButtons["video"].State);
        Assert.Equal(ConsoleControls.Green, tab.CachedButtons["interstitial_video"].State);
        Assert.Equal("getInstance.showCachedRewardedVideo(getApplicationContext)", android.Calls[^1]);

        tab.FilterField.Value = "  ";
        Press("Add");
        Assert.Equal("Ad Filter cannot be empty.", tab.ActionMessage.Value);
        tab.FilterField.Value = "cats";
        Press("Add");
        Assert.Equal(("The ad network has not done it.", ConsoleControls.Red), (tab.ActionMessage.Value, tab.ActionMessage.Colour));
        android.Answers["getFilters"] = (string[])["dogs", "cats"];
        Press("Add");
        Assert.Equal(("Successfully added filter.", ConsoleControls.Green), (tab.ActionMessage.Value, tab.ActionMessage.Colour));
        Assert.Equal("Filters: dogs, cats", tab.Filters.Value);
        Press("Clear");
        Assert.Contains("getInstance.setTargetAdCampaign()", android.Calls);
    }

    /// <summary>Taps a button of the tab that is shown.</summary>
    static void Press(string name)
    {
        PushButton button = Console.console.tabArea.GetAllInChildren<PushButton>().First(button => button.Value == name);
        Tap(button.Owner.RectTransform.WorldRect.Centre);
        Wait(0.1f);
    }

    static void Open()
    {
        for (int i = 0; i < 7; i++) Tap(corner);
        Type("open sesame");
    }

    static void Type(string text)
    {
        Input.Typed(text + "\n");
        Wait(0.1f);
    }

    /// <summary>Hears what reaches the game.</summary>
    sealed class Ear : Component
    {
        public TouchPhase? Last { get; set; }

        protected override void Update()
        {
            foreach (Touch touch in Input.Touches) Last = touch.Phase;
            if (Input.Wheel != Vector2.Zero) Last = TouchPhase.Moved;
        }
    }
}
