using System.Globalization;
using Mollips;
using Quillotar;

namespace Tests;

/// <summary>What Firebase and Singular would hear of a game. The tests play their clients.</summary>
public sealed class AnalyticsTests : FirstDay
{
    readonly Ears ears = new();

    public AnalyticsTests()
    {
        FirebaseAnalytics.Client = ears;
        SingularWrapper.Client = ears;
    }

    public override void Dispose()
    {
        base.Dispose();
        FirebaseAnalytics.Client = null;
        SingularWrapper.Client = null;
    }

    [Fact]
    public void Every_ad_is_reported_with_what_it_was_worth()
    {
        Start("\"ga_disabled_countries\":\"CN;US\",\"singular_api_key\":\"key\",\"singular_api_secret\":\"secret\"");
        Show(count: 9, days: 0, null);
        Wait(6);
        Show(count: 10, days: 0, new ImpressionData { ad_platform = "p", ad_source = "s", ad_format = "f", currency = "eur", value = 0.5 });
        Show(count: 20, days: 1, null);
        Assert.Equal(
            [
                "collection on",
                "ad_finished ad_network=net ad_type=video finished_count=9", "ad_impression_day day=0",
                "ad_finished ad_network=net ad_type=video finished_count=10 ad_platform=p ad_source=s ad_unit_name= ad_format=f currency=USD revenue=0.5",
                "ad_finished_10", "ad_impression ad_platform=p ad_source=s ad_unit_name= ad_format=f currency=EUR value=0.5",
                "ad_impression_day day=0", "ad_finished_24h_10",
                "ad_finished ad_network=net ad_type=video finished_count=20", "ad_finished_20", "ad_impression_day day=1",
            ],
            ears.Firebase);
        Assert.Equal(
            [
                "resumed", "ram", "data sharing limited", "under 13", "key secret 43200", "app_open", "first_open",
                "ad_finished ad_network=net ad_type=video finished_count=10", "ad_finished_10", "p eur 0.5 network_name=s ad_type=f",
                "ad_finished_24h_10", "ad_finished ad_network=net ad_type=video finished_count=20", "ad_finished_20",
            ],
            ears.Singular);

        static void Show(int count, int days, ImpressionData? data)
        {
            foreach (IOnTrackAdImpressionEvent listener in AnalyticsHelper.onTrackAdImpressionEvents)
            {
                listener.TrackAdImpressionEvent("net", "video", $"{count}", "start", data);
            }

            foreach (IOnTrackAdDayImpressionEvents listener in AnalyticsHelper.onTrackAdDayImpressionEvents)
            {
                listener.TrackAdDayImpressionEvents(days, "net", "video", $"{count}");
            }
        }
    }

    [Theory]
    [InlineData("\"ga_disabled_countries\":\"at;CN\"")]
    [InlineData("\"ga_disabled_countries\":\"\"")]
    [InlineData("\"ga_disabled_countries\":\"CN\",\"ga_disabled\":true")]
    public void Where_nothing_may_be_collected_nothing_is(string settings)
    {
        Start(settings);
        FirebaseWrapper.instance!.TrackEvent("category", "early", "label", 1);
        Wait(1);
        FirebaseWrapper.instance.TrackEvent("category", "late", "label", 1);
        Assert.Equal(["collection off"], ears.Firebase);
        Assert.Equal(["stopped"], ears.Singular);
    }

    [Theory]
    [InlineData(1536, "2")]
    [InlineData(2560, "2")]
    [InlineData(1024, "1")]
    [InlineData(200, "1")]
    public void Memory_is_told_in_whole_gigabytes(int megabytes, string told) => Assert.Equal(told, SingularWrapper.DescribeMemory(megabytes));

    [Fact]
    public void A_count_of_ads_that_could_not_be_sent_is_sent_at_the_next_start()
    {
        Start("");
        PlayedFor(minutes: 61);
        ears.IsBroken = true;
        Wait(1);
        Assert.Equal(1, ears.Failures);
        ears.IsBroken = false;
        Wait(1);
        Assert.Empty(Counts());

        const string None = "rewardedWatched=0 interstitialWatched=0 playableWatched=0";
        for (int start = 0; start < 2; start++)
        {
            AdsPerMinuteTracker.OnApplicationQuit();
            Save();
            Start("", isFirst: false);
            Wait(0.1f);
            Assert.Equal(["ads_in_30_mins " + None, "ads_in_60_mins " + None], Counts());
        }

        IEnumerable<string> Counts() => ears.Firebase.Where(static line => line.StartsWith("ads_in_", StringComparison.Ordinal));
    }

    [Fact]
    public void Half_an_hour_after_a_new_game_opened_its_makers_hear_what_is_played()
    {
        Enter("_StartScene");
        PlayedFor(minutes: 59);
        MinigameManager.Instance!.SetMinigameState(Minigame.Golf, MinigameState.Unlocked, load: false);
        SavedData.SetInt("Minigame_Golf_Playtime", 300);
        SavedData.SetInt("Minigame_PetsRacing_Playtime", 120);
        ears.Firebase.Clear();
        for (int tenths = 0; tenths < 31 * 600; tenths++) World.Step(0.1f);
        Assert.Equal(
            ["in_60_mins_collected_free_reward name=no", "minigames_playtime_after_golf pets_racing_playtime=120 golf_playtime=300"],
            ears.Firebase.Where(static line => !line.StartsWith("ads_in_", StringComparison.Ordinal)));
    }

    [Fact]
    public void The_way_into_the_jumper_and_on_is_followed_in_the_first_run_only()
    {
        Begin();
        HatchTheEgg();
        OpenTheMilkMachine();
        PlayJumper();
        Mollips.JumperV3.GameManager.Instance!.display.OnClickNext();
        WaitForScene();
        Mollips.JumperV3.GameManager.Instance!.display.OnClickHome();
        WaitForScene();
        string[] steps = ["opened_house", "purchased_item", "started", "finished", "clicked_next_next", "started_again_next"];
        Assert.Equal(steps.Select(static step => "jumper_drop_" + step), Steps());

        ComeBack(hours: 1);
        PlayJumper();
        Assert.Equal(steps.Length, Steps().Count());

        static void PlayJumper()
        {
            MinigameManager.Instance!.LoadMinigame(Minigame.Jumper, "", didMinigameRestart: false);
            WaitForScene();
            MinigameManager.Instance.CompleteCurrentMinigame();
            Wait(3);
        }

        static void WaitForScene() => WaitFor(static () => !SceneTransitionManager.Instance!.IsTransitionActive);

        // Between scenes an ad may be asked for in vain, or not at all.
        IEnumerable<string> Steps() => ears.Firebase.Select(static line => line.Split(' ')[0]).Where(
            static name => name.StartsWith("jumper_drop_", StringComparison.Ordinal) && !name.Contains("got_no_ad"));
    }

    /// <summary>The game starts with this configuration, for the first time or once more.</summary>
    void Start(string settings, bool isFirst = true)
    {
        if (isFirst) SavedData.Clear();
        File.WriteAllText(CachedConfig, "{\"info\":{\"country\":\"AT\"},\"settings\":{" + settings + "}}");
        StartKit();
    }

    static void Enter(string scene)
    {
        Scenes.Load(scene);
        Wait(0.2f);
    }

    static void PlayedFor(int minutes) => SavedData.Save(new Dictionary<string, string>
    {
        ["player_id"] = SavedData.player_id,
        ["session_num"] = "1",
        ["total_play_time"] = $"{minutes * 60}",
        ["first_launch_timestamp"] = SavedData.first_launch_timestamp.ToString(CultureInfo.InvariantCulture),
        ["first_launch_version_code"] = "1000000",
    });

    /// <summary>Both clients in one, which write down what they hear.</summary>
    sealed class Ears : IFirebaseClient, ISingularClient
    {
        public event Action<int>? ConversionValueUpdated;

        public List<string> Firebase { get; } = [];

        public List<string> Singular { get; } = [];

        public bool IsBroken { get; set; }

        public int Failures { get; private set; }

        public bool IsAllTrackingStopped => true;

        public void CheckDependencies(Action<string> answer) => OnAnotherThread(() => answer("Available"));

        public void SetAnalyticsCollectionEnabled(bool enabled) => Firebase.Add(enabled ? "collection on" : "collection off");

        public void LogEvent(string name, (string Name, object Value)[] parameters)
        {
            if (IsBroken)
            {
                Failures++;
                throw new InvalidOperationException("The client is broken.");
            }

            Firebase.Add(Write(name, parameters));
        }

        public void StopAllTracking() => Singular.Add("stopped");

        public void ResumeAllTracking() => Singular.Add("resumed");

        public void SetGlobalProperty(string key, string value, bool overrideExisting) => Singular.Add(key);

        public void LimitDataSharing(bool limit) => Singular.Add("data sharing limited");

        public void TrackingUnder13() => Singular.Add("under 13");

        public void Initialize(string key, string secret, int sessionTimeout)
        {
            Singular.Add($"{key} {secret} {sessionTimeout}");
            ConversionValueUpdated?.Invoke(1);
        }

        public void Event(string name, params (string Name, string Value)[] attributes) =>
            Singular.Add(Write(name, [.. attributes.Select(static entry => (entry.Name, (object)entry.Value))]));

        public void AdRevenue(string platform, string currency, double revenue, params (string Name, string Value)[] attributes) =>
            Event(string.Create(CultureInfo.InvariantCulture, $"{platform} {currency} {revenue}"), attributes);

        static string Write(string name, (string Name, object Value)[] parameters) =>
            string.Join(' ', parameters.Select(static entry => string.Create(CultureInfo.InvariantCulture, $"{entry.Name}={entry.Value}")).Prepend(name));
    }
}
