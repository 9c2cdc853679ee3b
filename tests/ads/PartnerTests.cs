using System.Globalization;
using System.Reflection;
using Quillotar;
using Quillotar.Utils.Debug;
using Quillotar.Utils.Debug.Console;

namespace Tests;

/// <summary>All outside networks, played by clients that behave as theirs do and talk from threads of their own.</summary>
public sealed class PartnerTests : FreshKit
{
    const string Place = "reward_coins";
    const int IronSource = AdService.SERVICE_IRONSOURCE, Kidoz = AdService.SERVICE_KIDOZ, SuperAwesome = AdService.SERVICE_SUPER_AWESOME;
    const int VexaAds = AdService.SERVICE_VEXAADS;

    readonly NetworkStandIn client = new();
    readonly AndroidStandIn android = new();
    readonly List<bool> answers = [];
    readonly List<string> told;
    readonly List<int> attempts;
    AdService partner = null!;

    public PartnerTests()
    {
        IronSourceWrapper.Client = client;
        KidozWrapper.Client = client;
        SuperAwesomeWrapper.Client = client;
        Android.Side = android;
        StartKit();
        IVexaPulseBaseListener listener = DispatchProxy.Create<IVexaPulseBaseListener, Listener>();
        (told, attempts) = (((Listener)listener).Told, ((Listener)listener).Attempts);
        VexaPulseListener.SetListener(listener);
    }

    public override void Dispose()
    {
        IronSourceWrapper.Client = null;
        KidozWrapper.Client = null;
        SuperAwesomeWrapper.Client = null;
        VexaPulseListener.SetListener(null);
        base.Dispose();
    }

    [Theory]
    [InlineData(IronSource, "interstitial")]
    [InlineData(IronSource, "video")]
    [InlineData(Kidoz, "interstitial")]
    [InlineData(Kidoz, "video")]
    [InlineData(SuperAwesome, "interstitial")]
    [InlineData(SuperAwesome, "video")]
    [InlineData(VexaAds, "interstitial")]
    [InlineData(VexaAds, "interstitial_video")]
    [InlineData(VexaAds, "video")]
    [InlineData(VexaAds, "playable")]
    public void Every_network_loads_shows_and_ends_an_ad_in_the_same_way(int network, string type)
    {
        Start(network, type);
        Tell(AdEvent.FailedToLoad, type);
        Assert.Equal(AdData.STATE_EMPTY, partner.ads[0].state);
        Wait(4);
        Assert.Equal(AdData.STATE_LOADING, partner.ads[0].state);

        // Closed at once: only an ad that nobody asked for counts as seen.
        ShowNext(type);
        Wait(6);
        Tell(AdEvent.Clicked, type);
        Assert.Empty(answers);
        Tell(AdEvent.Closed, type);
        bool isSeen = type == "interstitial";
        Assert.Equal([isSeen], answers);
        Assert.Equal(AdData.STATE_LOADING, partner.ads[0].state);
        Assert.Equal(["not loaded", "loaded", "shown", "clicked", "finished"], told);

        // Seen to the end. What is said too late or of another type changes nothing.
        ShowNext(type);
        Tell(AdEvent.Completed, type);
        Tell(AdEvent.Closed, type == "video" ? "interstitial" : "video");
        Tell(AdEvent.FailedToShow, type == "video" ? "interstitial" : "video");
        Assert.Single(answers);
        Tell(AdEvent.Closed, type);
        Tell(AdEvent.Closed, type);
        Assert.Equal([isSeen, true], answers);

        // Gone before it was on the screen, and broken there.
        ShowNext(type, opens: false);
        Tell(AdEvent.Closed, type);
        ShowNext(type);
        Tell(AdEvent.FailedToShow, type);
        Assert.Equal([isSeen, true, false, false], answers);
        Assert.Equal(AdService.STATE_ENABLED, partner.state);
    }

    [Theory]
    [InlineData(IronSource)]
    [InlineData(Kidoz)]
    [InlineData(SuperAwesome)]
    public void A_client_that_breaks_or_has_nothing_is_asked_ever_more_rarely_and_shows_nothing(int network)
    {
        client.IsBroken = true;
        Start(network, "video", "playable");
        Wait(20);
        Assert.Equal(3, client.Calls.Count(static call => call == "Load video 0"));
        Tell(AdEvent.Loaded, "video");
        Assert.False(Show());
        client.Ready.Clear();
        Tell(AdEvent.AlreadyLoaded, "video");
        Assert.False(Show());
        Assert.Equal((AdData.STATE_EMPTY, AdService.STATE_ENABLED, 0), (partner.ads[0].state, partner.state, answers.Count));
    }

    /// <summary>Nor does the log tell the key to others.</summary>
    [Theory]
    [InlineData(false, "Consent False", "is_child_directed true", "is_deviceid_optout true", "Init a key")]
    [InlineData(true, "Consent True", "is_child_directed false", "is_deviceid_optout false", "Init another key")]
    public void IronSource_knows_whether_a_child_plays_before_it_starts(bool isAdult, params string[] expected)
    {
        PrivacySettings.Reset();
        AdServices.WaitForPrivacySettings(false);
        AdServices.SetAgeOverKidsProtectionLimit(isAdult);
        AdServices.SetDataCollectionConsent(true);
        Start(IronSource, "video");
        Assert.Equal(expected, client.Calls.Intersect(expected));
        Assert.Equal(!isAdult, client.Calls.Contains("AdMob_MaxContentRating MAX_AD_CONTENT_RATING_G"));
        Assert.Contains("Segment newUser 1 under3SessionsUser 1", client.Calls);
        while (SDKDebug.TryTake(out SDKLog line)) Assert.DoesNotContain(expected[^1]["Init ".Length..], line.message);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(8, false)]
    public void IronSource_may_tell_of_the_reward_just_after_the_video(int frames, bool success)
    {
        Start(IronSource, "video");
        ShowNext("video");
        client.Tell(new AdReport("video", AdEvent.Closed));
        for (int i = 0; i < frames; i++) Step();
        client.Tell(new AdReport("video", AdEvent.Completed));
        Wait(0.3f);
        Assert.Equal([success], answers);
    }

    [Fact]
    public void IronSource_tells_what_a_show_is_worth_once_and_never_for_the_next_one()
    {
        Start(IronSource, "video");
        ShowNext("video");
        OnAnotherThread(() => client.TellWorth("one", 0.5));
        Wait(2);
        Tell(AdEvent.Clicked, "video");
        Tell(AdEvent.Closed, "video");
        ShowNext("video");
        Tell(AdEvent.Clicked, "video");
        Wait(2);
        client.TellWorth("late", 9);
        Tell(AdEvent.Closed, "video");
        Assert.Equal(
            ["loaded", "shown one 0.5", "clicked one", "finished one", "loaded", "clicked", "shown", "finished late"], told);
    }

    [Fact]
    public void A_banner_comes_hidden_and_an_ad_that_is_gone_is_loaded_anew()
    {
        AdServices.SetAdLoadPreferences(null);
        Start(IronSource, "interstitial", "video", "banner");
        AdServices.SetAdLoadPreferences(new AdPreferences { banner_size = AdPreferences.BannerSize.SMART });
        Wait(4);
        Assert.Equal(["Load banner SMART TOP", "Hide banner"], client.Calls.TakeLast(2));
        Tell(AdEvent.Loaded, "banner");
        Tell(AdEvent.Loaded, "video");
        ShowNext("interstitial");
        client.Ready.Clear();
        client.Calls.Clear();
        Tell(AdEvent.Closed, "interstitial");
        Assert.Equal(["Load interstitial 0", "Load video 0"], client.Calls);
    }

    [Fact]
    public void SuperAwesome_shows_the_first_placement_that_has_something()
    {
        partner = Find(SuperAwesome);
        AppConfigAd other = SmallNetwork.Ad(partner, "video"), ad = SmallNetwork.Ad(partner, "video");
        (other.key, ad.key) = ("5;123", "x;12;7");
        SmallNetwork.Start([SmallNetwork.Place("drawing_item", other), SmallNetwork.Place(Place, ad)], partner);
        Assert.Contains(client.Calls, static call => call is "Load video 0" or "Load video 12" or "Load video 7");
        partner.ads[0].SetFailedToLoad();
        Tell(AdEvent.FailedToLoad, "video", code: 12);
        Tell(AdEvent.FailedToLoad, "video", code: 123);
        Assert.Equal([1, 3], attempts);
        Tell(AdEvent.Loaded, "video", code: 7);
        Tell(AdEvent.Loaded, "video", code: 12);
        Assert.True(Show());
        Assert.Equal("Show video 12", client.Calls[^1]);
        (other.key, ad.key) = ("", null);
        client.Calls.Clear();
        SmallNetwork.Start([SmallNetwork.Place("drawing_item", other), SmallNetwork.Place(Place, ad)], partner);
        Assert.DoesNotContain(client.Calls, static call => call.StartsWith("Load", StringComparison.Ordinal));
    }

    void Start(int network, params string[] types)
    {
        partner = Find(network);
        SmallNetwork.Start([SmallNetwork.Place(Place, [.. types.Select(type => SmallNetwork.Ad(partner, type))])], partner);
        AnalyticsHelper.onTrackAdImpressionEvents.Add(new ShowListener(told));
    }

    [Fact]
    public void The_makers_own_network_is_told_whom_to_call_and_how_to_work_before_it_starts()
    {
        android.Calls.Clear();
        Start(VexaAds, "video");
        int first = android.Calls.IndexOf("getInstance.setDebugMode(False)");
        int start = android.Calls.IndexOf("getInstance.init(getApplicationContext)");
        Assert.Equal((10, 36), (first, start - first));
        Assert.Equal(
            "getInstance.setStaticEvents(Quillotar, OnInterstitialLoadedCallback, OnInterstitialOpenedCallback, "
            + "OnInterstitialClickedCallback, OnInterstitialClosedCallback, OnInterstitialNoFillCallback, OnInterstitialErrorCallback, "
            + "OnInterstitialCachedCallback)",
            android.Calls[2]);
        Assert.Equal([8, 9, 9, 9, 6, 2, 2, 2], android.Calls[2..first].Select(static call => call.Split(", ").Length));
        Assert.Equal("getInstance.loadRewardedVideo(getApplicationContext)", android.Calls[start + 1]);
    }

    [Fact]
    public void The_makers_own_network_keeps_one_store_of_videos()
    {
        Start(VexaAds, "video", "interstitial_video", "interstitial");
        Tell(AdEvent.Cached, "interstitial_video");
        Assert.Equal([true, true, false], partner.ads.Select(static ad => ad.is_ad_cached));
        Assert.True(Show());
        Assert.Equal("getInstance.showCachedRewardedVideo(getApplicationContext)", android.Calls[^1]);
        Tell(AdEvent.Closed, "video");
        Assert.False(Show());

        Tell(AdEvent.Loaded, "interstitial_video");
        Assert.Equal([2, 2, 1], partner.ads.Select(static ad => ad.state));
        Assert.True(Show());
        Assert.Equal("getInstance.showRewardedVideo(getApplicationContext)", android.Calls[^1]);
        Assert.Equal([0, 0, 1], partner.ads.Select(static ad => ad.state));
        Tell(AdEvent.Opened, "video");
        Tell(AdEvent.Error, "interstitial", "no connection");
        Tell(AdEvent.Error, "video", "A TIMEOUT_ERROR, as ever");
        Assert.Equal([false], answers);
        Tell(AdEvent.Error, "video");
        Assert.Equal([false, false], answers);
    }

    [Fact]
    public void A_panel_of_the_makers_own_network_leaves_the_game_running()
    {
        Start(VexaAds, "panel");
        Tell(AdEvent.Loaded, "panel");
        AdServices.SetPanelAdOffset(new AdOffset(5, -7));
        Assert.False(Show());
        Assert.Equal("getInstance.showPanel(currentActivity, getApplicationContext, True, AdOffset {x = 5, y = -7})", android.Calls[^1]);
        Tell(AdEvent.Opened, "panel");
        Assert.Equal((AdServices.STATE_ENABLED, 1), (AdServices.state, Mixer.MasterVolume));
        Assert.True(AdServices.CanShowForcedAd(AdLocation.KEYWORD_START.keyword));
        AdServices.HidePanelAd(show_animation: false);
        Assert.Equal("getInstance.hidePanel(currentActivity, getApplicationContext, False)", android.Calls[^1]);
    }

    [Theory]
    [InlineData("""{"name":"stars","levels":[{"keyword":"first","link":"a"}]}""", "stars first")]
    [InlineData("no json", null)]
    [InlineData(null, null)]
    public void The_makers_own_network_may_change_what_counts_as_a_success(string? json, string? expected)
    {
        android.Answers["getConversionModelJson"] = json;
        Start(VexaAds, "video");
        string? heard = null;
        Quillotar.Ads.VexaAds.instance!.ConversionModelUpdatedEvent += model => heard = $"{model.name} {model.levels![0].keyword}";
        Android.SendMessage("Quillotar", "OnConversionModelUpdateCallback", "");
        Step();
        Assert.Equal(expected, heard);
    }

    static AdService Find(int network) => Assert.Single(AdServices.unintialized_ad_services, service => service.service_id == network);

    bool Show() => AdServices.ShowAd(AdLocation.KEYWORD_REWARD_COINS, answers.Add);

    /// <summary>Loads an ad and brings it to the screen.</summary>
    void ShowNext(string type, bool opens = true)
    {
        Tell(AdEvent.Loaded, type);
        Assert.Equal(AdData.STATE_LOADED, partner.ads[0].state);
        Assert.True(Show());
        if (opens) Tell(AdEvent.Opened, type);
    }

    /// <summary>The game hears of it in its next frame, and some need a few more for what follows.</summary>
    void Tell(AdEvent what, string type, string text = "", int code = 0)
    {
        OnAnotherThread(() =>
        {
            if (partner.service_id != VexaAds) client.Tell(new AdReport(type, what, text, code));
            else Android.SendMessage("Quillotar", GetCallback(what, type), text);
        });
        Wait(0.3f);
    }

    static string GetCallback(AdEvent what, string type)
    {
        string group = type switch
        {
            "interstitial" => "Interstitial",
            "interstitial_video" => "InterstitialVideo",
            "video" => "RewardedVideo",
            "playable" => "Playable",
            _ => "Panel",
        };
        string word = what switch
        {
            AdEvent.FailedToLoad => "NoFill",
            AdEvent.FailedToShow => "Error",
            AdEvent.Opened when type == "panel" => "Show",
            _ => what.ToString(),
        };
        return $"On{group}{word}Callback";
    }

    /// <summary>What the makers are told of the ads.</summary>
    public class Listener : DispatchProxy
    {
        public List<string> Told { get; } = [];

        /// <summary>Loads that had failed in a row, at each report of one.</summary>
        public List<int> Attempts { get; } = [];

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (method!.Name == "TrackAdLoaded") Attempts.Add((int)arguments![3]!);
            string? what = method.Name switch
            {
                "TrackAdLoaded" => arguments![1] is true ? "loaded" : "not loaded",
                "TrackAdClick" => $"clicked {arguments![1]}".Trim(),
                "TrackAdFinished" => $"finished {arguments![1]}".Trim(),
                _ => null,
            };
            if (what is not null) Told.Add(what);
            return null;
        }
    }

    sealed class ShowListener(List<string> told) : IOnTrackAdImpressionEvent
    {
        public AnalyticsHelper.Trackers GetTracker() => AnalyticsHelper.Trackers.firebase;

        public void TrackAdImpressionEvent(string network, string adType, string impressionCount, string keyword, ImpressionData? data) =>
            told.Add(data is null ? "shown" : string.Create(CultureInfo.InvariantCulture, $"shown {data.ad_source} {data.value}"));
    }
}
