using System.Diagnostics.Tracing;
using Quillotar;
using Quillotar.VexaPulsePackage;
using static Tests.EventServer;

namespace Tests;

/// <summary>What the makers hear of a child's first hour, and of one whose parents want them to hear nothing.</summary>
public sealed class FirstHourTests : HouseVisit
{
    /// <summary>All events that the kit and the game know, each as often as it comes.</summary>
    const string Rules = """
        "country":"AT","defaultEventsEnabled":true,"customEventsEnabled":true,"maxSessionLength":86400,"platformId":3,
        "defaultEvents":[
          {"ev":"first_open","en":true,"mts":-1,"mp":0,"p":1},{"ev":"app_open","en":true,"mts":-1,"mp":0,"p":1},
          {"ev":"session_start","en":true,"mts":-1,"mp":0,"p":1,"pr":[{"k":"minClicks","v":"3"},{"k":"minSessionLength","v":"5"}]},
          {"ev":"ping","en":true,"mts":-1,"mp":2,"p":1,"pr":[{"k":"0-600","v":"60"},{"k":"600-7200","v":"300"}]},
          {"ev":"fps","en":true,"mts":-1,"mp":3,"p":1,"pr":[{"k":"tracked_on","v":"60;soon;300;600"}]},
          {"ev":"gameplay_time","en":true,"mts":-1,"mp":2,"p":1},{"ev":"app_config","en":true,"mts":-1,"mp":2,"p":1},
          {"ev":"vexapulse_config","en":true,"mts":-1,"mp":2,"p":1},{"ev":"fps_location","en":true,"mts":-1,"mp":2,"p":1},
          {"ev":"ad_impression","en":true,"mts":-1,"mp":10,"p":1},{"ev":"ad_load","en":true,"mts":-1,"mp":6,"p":1},
          {"ev":"ad_finished","en":true,"mts":-1,"mp":4,"p":1},{"ev":"ad_click","en":true,"mts":-1,"mp":4,"p":1},
          {"ev":"ad_misconfiguration","en":true,"mts":-1,"mp":3,"p":1},{"ev":"crosspromo_install","en":true,"mts":-1,"mp":8,"p":1},
          {"ev":"page_view","en":true,"mts":-1,"mp":2,"p":1}],
        "customEvents":[
          {"ev":"Item","en":true,"mts":-1,"mp":4,"p":1},{"ev":"Pets","en":true,"mts":-1,"mp":4,"p":1},
          {"ev":"Drawing","en":true,"mts":-1,"mp":4,"p":1},{"ev":"constr_level_clear","en":true,"mts":-1,"mp":4,"p":1}]
        """;

    [Fact]
    public void The_makers_can_follow_a_child_through_its_first_hour()
    {
        using EventServer server = new(Rules);
        Servers.Events = server.Address;
        Finger.EachFrame = GiveTimeToAnswer;
        Begin();
        new Child(1).Play(60);
        string[] opened = [.. Diary.Opened()];
        World.Quit();
        SpinWait.SpinUntil(() => server.Names.Contains("gameplay_time"), TimeSpan.FromSeconds(5));

        Assert.Equal(["first_open", "app_open"], server.Names[..2]);
        Assert.Equal("gameplay_time", server.Names[^1]);
        Dictionary<string, int> counts = server.Names.CountBy(static name => name).ToDictionary();
        foreach (string once in (string[])["first_open", "app_open", "app_config", "vexapulse_config", "session_start", "gameplay_time"])
        {
            Assert.Equal((once, 1), (once, counts.GetValueOrDefault(once)));
        }

        Assert.Equal(["60", "300", "600"], Told("fps", "t"));
        Assert.Equal([.. Enumerable.Range(1, 10).Select(static n => $"{n * 60}"), .. Enumerable.Range(3, 9).Select(static n => $"{n * 300}")], Told("ping", "t").Take(19));
        Assert.Contains("House", Told("fps_location", "n"));
        Assert.Equal(Told("fps_location", "n").Distinct(), Told("fps_location", "n"));

        // Whatever the child has at the end was told once when it came.
        Assert.Equal(CountOpened("baby"), CountTold("Pets", "Pets Hatched"));
        Assert.Equal(CountOpened("kid"), CountTold("Pets", "Pets Grown To Kid"));
        Assert.Equal(CountOpened("adult"), CountTold("Pets", "Pets Grown To Adult"));
        Assert.Equal(CountOpened("thing"), CountTold("Item", "Item Hatched"));
        Assert.Equal(CountTold("Item", "Item Hatched"), CountTold("Item", "Item Purchased"));

        string all = string.Join('\n', server.Records);
        foreach (string secret in (string[])[Folders.Data, Folders.Preferences, Environment.MachineName, "\"did\""])
        {
            Assert.DoesNotContain(secret, all);
        }

        // What has no value is left out.
        Assert.DoesNotContain("\"\"", all);

        Assert.Single(server.Records.Select(static record => (Read(record, "uid"), Read(record, "it"), Read(record, "sn"), Read(record, "c"))).Distinct());

        IEnumerable<string> Told(string name, string key) => server.Records.Where(record => Read(record, "ev") == name)
            .OrderBy(static record => long.Parse(Read(record, "t"))).Select(record => ReadParameter(record, key));
        int CountOpened(string kind) => opened.Count(thing => thing.StartsWith(kind + " ", StringComparison.Ordinal));
        int CountTold(string name, string category) => Told(name, "c").Count(told => told == category);

        // The hour passes within seconds, but the service answers no faster for it.
        static void GiveTimeToAnswer()
        {
            if (!VexaPulseWrapper.IsInitialized) Thread.Sleep(20);
            else if (VexaPulseWrapper.IsSending) Thread.Sleep(1);
        }
    }

    [Fact]
    public void Without_an_address_not_one_socket_is_opened()
    {
        using Sockets sockets = new();
        File.WriteAllText(MainFile, "{");
        StartStore();
        Begin();
        new Child(1).Play(5);
        World.Quit();
        Assert.Equal(0, sockets.Opened);
        Assert.DoesNotContain("vexa", File.ReadAllText(MainFile));

        // They would have been seen.
        using EventServer server = new(Rules);
        Servers.Events = server.Address;
        World.Reset();
        StartKit();
        Settle(() => sockets.Opened == 1);
    }

    /// <summary>Counts the connections that this process begins, whoever does it.</summary>
    sealed class Sockets : EventListener
    {
        int opened;

        public int Opened => opened;

        protected override void OnEventSourceCreated(EventSource eventSource)
        {
            if (eventSource.Name == "System.Net.Sockets") EnableEvents(eventSource, EventLevel.Informational);
        }

        protected override void OnEventWritten(EventWrittenEventArgs eventData)
        {
            if (eventData.EventName == "ConnectStart") Interlocked.Increment(ref opened);
        }
    }
}
