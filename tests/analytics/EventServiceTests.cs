using System.Diagnostics;
using System.Text.Json;
using Quillotar;
using Quillotar.VexaPulsePackage;
using static Tests.EventServer;

namespace Tests;

/// <summary>Which events reach their makers, and how little a server can do to the game.</summary>
public sealed class EventServiceTests : FreshKit
{
    /// <summary>The third event of each is tracked eleven seconds after the first.</summary>
    [Theory]
    [InlineData("""{"ev":"Item","en":true,"mts":-1,"mp":-1,"p":1}""", "0 0 0")]
    [InlineData("""{"ev":"Item","en":true,"mts":2,"mp":4,"p":1}""", "0 0 7")]
    [InlineData("""{"ev":"Item","en":true,"mp":-1,"p":1}""", "7 7 7")]
    [InlineData("""{"ev":"Item","en":true,"mts":-1,"mp":3,"p":1}""", "9 9 9")]
    [InlineData("""{"ev":"Item","en":true,"mts":-1,"mp":-1,"p":0.2}""", "6 6 6")]
    [InlineData("""{"ev":"Item","mts":-1,"mp":-1,"p":1}""", "5 5 5")]
    [InlineData("""{"ev":"item","en":true,"mts":-1,"mp":-1,"p":1}""", "4 4 4")]
    [InlineData("""{"ev":"Item","en":true,"mts":-1,"mp":-1,"p":1}""", "3 3 3", "\"customEventsEnabled\":false")]
    [InlineData("""{"ev":"Item","en":true,"mts":-1,"mp":-1,"p":1}""", "0 0 2", "\"maxSessionLength\":10")]
    [InlineData("""{"ev":"Item","en":true,"mts":-1,"mp":-1,"p":1}""", "0 0 8", "\"eventThrottlingEnabled\":true,\"eventThrottlingWindow\":10,\"eventThrottlingThreshold\":2")]
    [InlineData("""{"ev":"Item","en":true,"mts":-1,"mp":-1,"p":1}""", "0 0 0", "\"eventThrottlingEnabled\":true,\"eventThrottlingWindow\":10,\"eventThrottlingThreshold\":3")]
    public void The_maker_decides_what_is_sent_and_how_often(string rule, string results, string more = "\"platformId\":1")
    {
        const string On = "\"defaultEventsEnabled\":true,\"customEventsEnabled\":true,\"maxSessionLength\":99";
        using EventServer server = new($"{On},\"defaultEvents\":[],\"customEvents\":[{rule}],{more}");
        for (int run = 0; run < 2; run++)
        {
            Start(server);
            VexaPulseWrapper.SetUserEventsPercentage(0.5);
            List<int> heard = [];
            foreach (float pause in (float[])[1, 10, 0])
            {
                VexaPulse.TrackEvent("Item", "category", "action", "label", 1, heard.Add);
                Wait(pause);
            }

            Assert.Equal(results, string.Join(' ', heard));
            Save();
        }

        int passed = results.Split(' ').Count(static result => result == "0");
        Settle(() => server.Records.Length == 2 * passed);
    }

    [Fact]
    public void A_record_tells_what_happened_and_nothing_of_who_plays()
    {
        using EventServer server = new(Wanted("Item", "ad_impression"));
        Start(server);
        const string Odd = "a \"quote\", a \\ and\na new line";
        List<int> heard = [];
        Wait(2.5f);
        VexaPulse.TrackEvent("Item", "", Odd, new string('x', 81), 1234567.891234, heard.Add);
        VexaPulse.TrackEvent("Item", "", "", "", null, heard.Add);
        AnalyticsHelper.onTrackAdImpressionEvents[^1].TrackAdImpressionEvent("net", "video", "7", "reward_coins", null);
        Settle(() => server.Records.Length == 3);
        JsonElement[] records = [.. server.Records.OrderBy(static record => Read(record, "ep").Length)];
        Assert.Equal([1, 0], heard);
        Assert.False(records[0].TryGetProperty("ep", out _));
        Assert.Equal("n f i t st tt l", string.Join(' ', records[1].GetProperty("ep").EnumerateObject().Select(static pair => pair.Name)));
        JsonElement first = records[2];
        Assert.Equal((Odd, new string('x', 80), "1234567.8912"), (ReadParameter(first, "a"), ReadParameter(first, "l"), ReadParameter(first, "v")));
        Assert.Equal("t it uid sn aid av ev c p vpmaj vpmin ep up dt", string.Join(' ', first.EnumerateObject().Select(static pair => pair.Name)));
        Assert.Equal(("AT", "2", "1", "1000000"), (Read(first, "c"), Read(first, "vpmaj"), Read(first, "vpmin"), Read(first, "av")));
        Assert.InRange(long.Parse(Read(first, "t")), 5002400, 5002700);
        Assert.Equal("POST /records application/json", server.Questions[^1]);
    }

    [Fact]
    public void The_kit_tells_of_places_without_ads_and_of_games_that_led_here()
    {
        using EventServer server = new(Wanted("ad_misconfiguration", "crosspromo_install"));
        Start(server);
        VexaPulseListener.TrackAdMisconfiguration("start", [new AppConfigAd { campaign_id = 12 }, null!, new AppConfigAd { campaign_id = 7 }, null!]);
        VexaPulseListener.TrackAdMisconfiguration("forced", []);
        InstallTrackerData install = new("word", "target", "a&b");
        VexaPulseListener.TrackInstall(install);
        Settle(() => server.Records.Length == 3);
        Assert.Equal(
            [
                """{"l":"forced","ta":"0"}""",
                """{"l":"start","ta":"4","acd":"12;hasNullCampaign;7;"}""",
                $$"""{"t":"{{install.Timestamp}}","k":"word","sa":"{{SystemUtils.GetBundleID()}}","ta":"target","r":"a&b","sv":"1000000"}""",
            ],
            server.Records.Select(static record => Read(record, "ep")).OrderBy(static parameters => parameters.Length));
    }

    [Fact]
    public void What_happens_before_the_service_answers_is_sent_later_with_its_own_time()
    {
        using EventServer server = new(
            Wanted("first_open", "app_open", "app_config").Replace("customEvents\":[", "customEvents\":[" + """{"ev":"Item","en":true,"mts":2,"mp":-1,"p":1}"""),
            Manner.Silent);
        Servers.Events = server.Address;
        StartKit();
        List<int> heard = [];
        for (int second = 0; second < 20; second++)
        {
            Wait(1);
            VexaPulse.TrackEvent("Item", "category", $"{second}", "", null, heard.Add);
        }

        server.Behaviour = Manner.Good;
        Settle(() => server.Records.Length > 0);
        Assert.Equal(["first_open", "app_open", "app_config", "Item", "Item"], server.Names);
        Assert.Equal(["18", "19"], server.Records[^2..].Select(static record => ReadParameter(record, "a")));
        Assert.Equal([.. Enumerable.Repeat(0, 2), .. Enumerable.Repeat(7, 18)], heard.Order());
        Assert.All(server.Records, static record => Assert.True(long.Parse(Read(record, "t")) <= 5000000));
    }

    [Theory]
    [InlineData(Manner.AnswersWith500)]
    [InlineData(Manner.TalksNonsense)]
    [InlineData(null)]
    public void A_service_that_is_no_help_at_the_start_is_left_alone(Manner? manner)
    {
        using EventServer server = new(Wanted("first_open", "Item"), manner ?? Manner.Good);
        if (manner is null) server.Dispose();
        Servers.Events = server.Address;
        StartKit();
        Settle(static () => !VexaPulseWrapper.IsAsking);
        server.Behaviour = Manner.Good;
        PlayFor(minutes: 60, static minute => VexaPulse.TrackEvent("Item", "", $"{minute}", ""));
        Assert.Equal(manner is null ? 0 : 1, server.Questions.Count);
        Assert.Empty(server.Records);
        Assert.False(SavedData.HasKey("vexa_pulse_pseudo_id_long"));
    }

    /// <summary>Twenty minutes of each hour the service is in trouble.</summary>
    [Theory]
    [InlineData(Manner.AnswersWith500, 0, 0)]
    [InlineData(Manner.TalksNonsense, 0, 0)]
    [InlineData(Manner.Silent, 1, 40)]
    public void What_is_lost_stays_lost_and_what_comes_later_arrives(Manner trouble, int fewest, int most)
    {
        using EventServer server = new(Wanted("Item"));
        Start(server);
        PlayFor(minutes: 60, minute =>
        {
            bool isGood = minute is < 20 or >= 40;
            if (minute == 40 && trouble != Manner.Silent) Settle(static () => !VexaPulseWrapper.IsSending);
            server.Behaviour = isGood ? Manner.Good : trouble;
            if (minute == 40) Settle(static () => !VexaPulseWrapper.IsSending);
            for (int i = 0; i < 5; i++) VexaPulse.TrackEvent("Item", "", $"{minute}", "");
            if (isGood) Settle(() => server.Records.Count(record => ReadParameter(record, "a") == $"{minute}") == 5);
        });
        Assert.InRange(server.Records.Count(static record => int.Parse(ReadParameter(record, "a")) is >= 20 and < 40), fewest, most);
    }

    [Fact]
    public void The_last_word_leaves_before_the_game_ends_and_a_silent_service_holds_it_up_for_a_second_at_most()
    {
        using EventServer server = new(Wanted("app_open", "gameplay_time"));
        Start(server);
        Settle(() => server.Records.Length == 1);
        Wait(12);
        World.Quit();
        Assert.Equal(["app_open", "gameplay_time"], server.Names);

        Start(server);
        server.Behaviour = Manner.Silent;
        long start = Stopwatch.GetTimestamp();
        World.Quit();
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0.9, 10);
    }

    /// <summary>The first is due in the middle of a show.</summary>
    [Fact]
    public void Pings_follow_the_age_of_the_installation_over_restarts()
    {
        using EventServer server = new(
            "\"defaultEventsEnabled\":true,\"maxSessionLength\":9999,\"defaultEvents\":[" +
            """{"ev":"ping","en":true,"mts":-1,"mp":-1,"p":1,"pr":[null,{"k":"x-1","v":"1"},{"k":"0-200","v":"60"},{"k":"200-900","v":"300"}]}]""");
        Start(server);
        Wait(50);
        SmallNetwork network = new() { state = AdService.STATE_SHOWING_AD };
        AdServices.BeginShow(network, null);
        Wait(20);
        network.AdCompleted(true);
        Wait(60);
        Save();
        Start(server);
        Wait(500);
        Settle(() => server.Records.Length == 5);
        Assert.Equal(["60", "120", "180", "240", "600"], server.Records.Select(static record => ReadParameter(record, "t")).OrderBy(int.Parse));
    }

    [Fact]
    public void What_happens_once_in_the_life_of_an_installation_is_told_once()
    {
        using EventServer server = new(Wanted("first_open", "app_open", "fps_location"));
        for (int run = 0; run < 3; run++)
        {
            Start(server);
            new SceneObject("frame rate").Add(new SceneFPSTracker { locationName = "hall" });
            Wait(17);
            Save();
        }

        Settle(() => server.Records.Length == 5);
        Assert.Equal(["app_open", "app_open", "app_open", "first_open", "fps_location"], server.Names.Order());
        Assert.Single(server.Records.Select(static record => Read(record, "uid")).Distinct());
    }

    /// <summary>Each minute has 58 seconds of 60 frames, and a hitch of two.</summary>
    [Fact]
    public void The_frame_rate_counts_every_hitch()
    {
        using EventServer server = new(Wanted("fps_location"));
        Start(server);
        new SceneObject("frame rate").Add(new SceneFPSTracker { autoStart = false }).StartMeasuring(customDelay: 114, customLocation: "hall");
        for (int minute = 0; minute < 61; minute++)
        {
            for (int frame = 0; frame < 58 * 60; frame++) World.Step(1f / 60);
            World.Step(2);
        }

        Assert.Equal((61, 58, 58), (FPSTrackerController.MinutesPassed, FPSTrackerController.LastTotalFps, FPSTrackerController.LastMinuteFps));
        Settle(() => server.Records.Length == 1);
        Assert.Equal(("hall", "48"), (ReadParameter(server.Records[0], "n"), ReadParameter(server.Records[0], "f")));
    }

    [Fact]
    public void Listening_makers_cost_a_frame_nothing()
    {
        using EventServer server = new(Wanted("Item", "ping", "session_start", "fps"));
        Start(server);
        Wait(5);
        long[] sizes = new long[300];
        for (int i = 0; i < sizes.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            World.Step(1f / 60);
            sizes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Array.Sort(sizes);
        Assert.Equal(0, sizes[sizes.Length / 2]);
    }

    [Fact]
    public void A_report_of_a_damaged_save_does_not_name_the_user()
    {
        using ConfigServer server = new("");
        Servers.Reports = server.Address;
        Directory.CreateDirectory(Folders.Data);
        File.WriteAllText(MainFile, "{");
        StartKit();
        Settle(() => server.Questions.Count > 0);
        string report = Uri.UnescapeDataString(server.Questions[0]);
        Assert.Contains("Failed To read saved_data.json", report);
        Assert.DoesNotContain(Folders.Data, report);
    }

    static void Start(EventServer server)
    {
        Servers.Events = server.Address;
        StartKit();
        Settle(static () => VexaPulseWrapper.IsInitialized);
    }

    static void PlayFor(int minutes, Action<int> eachMinute)
    {
        for (int minute = 0; minute < minutes; minute++)
        {
            eachMinute(minute);
            for (int tenths = 0; tenths < 600; tenths++) World.Step(0.1f);
        }
    }
}
