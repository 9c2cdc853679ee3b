using Quillotar;
using Quillotar.InGameAds;
using static Tests.SmallNetwork;

namespace Tests;

/// <summary>Which ad comes where and when, with networks that fill, that never do, that break and that do not answer.</summary>
public sealed class AdServicesTests : FreshKit
{
    const string Place = "reward_coins";

    static readonly AdLocationKeyword place = AdLocation.KEYWORD_REWARD_COINS;

    readonly List<bool> answers = [];
    readonly SmallNetwork one = new(1), two = new(2), three = new(3);

    public AdServicesTests() => StartKit();

    [Fact]
    public void Networks_that_break_or_have_nothing_are_passed_over()
    {
        SmallNetwork broken = new(4) { IsBroken = true };
        Start([Place(Place, Ad(one, priority: 1), Ad(two, priority: 2), Ad(three, priority: 3), Ad(broken))], one, two, three, broken);
        Assert.DoesNotContain(broken, AdServices.ad_services);
        one.IsBroken = two.IsEmpty = true;
        Assert.True(Show());
        Assert.Equal((false, false, true), (one.IsShowing, two.IsShowing, three.IsShowing));
        three.End(true);
        Assert.Equal([true], answers);
        three.IsEmpty = true;
        Assert.False(Show());
        Assert.Equal((AdServices.STATE_ENABLED, 1), (AdServices.state, answers.Count));
    }

    [Fact]
    public void A_place_has_ads_even_when_none_is_loaded_right_now()
    {
        one.IsSilent = true;
        Start([Place(Place, Ad(one)), Place("drawing_item")], one);
        Assert.Equal((true, false), (AdServices.HasAds(place), AdServices.HasAds(AdLocation.KEYWORD_DRAWING_ITEM)));
        Assert.Equal((true, false), (AdServices.CanShowAd(place, skipNoFill: false), AdServices.CanShowAd(place, skipNoFill: true)));
        Assert.False(Show());
    }

    /// <summary>The networks of the configuration's list come first, each once; behind them fill rates and priorities decide.</summary>
    [Fact]
    public void Lists_priorities_and_fill_rates_decide_who_is_asked_first()
    {
        List<int> preferred = [9, 3, 2];
        Start([Place(Place, Ad(one, priority: 2), Ad(two, priority: 1), Ad(three, priority: 3))], one, two, three);
        Assert.Equal([2, 1, 3, AdService.SERVICE_NO_FILL], Order());
        AppConfig.settings!.ad_priorities = [new AppConfigAdPriorities { type = "video", ad_networks = preferred }];
        ReadAgain();
        Assert.Equal([3, 2, 2], [Order()[0], Order()[0], Order()[0]]);
        Assert.Equal([9], preferred);

        Start([Place(Place, Ad(one, fill: 30), Ad(two, fill: 10))], one, two);
        Assert.InRange(Enumerable.Range(0, 500).Count(static _ => Order()[0] == 1), 200, 320);
    }

    [Fact]
    public void A_load_that_fails_waits_longer_each_time_and_not_for_ever()
    {
        one.IsSilent = two.IsSilent = true;
        Start([Place(Place, Ad(one), Ad(two))], one, two);
        AppConfig.ad_networks[1].settings!.max_rewarded_video_attempts = 2;
        ReadAgain();
        List<int> loads = [];
        foreach (int seconds in (int[])[5, 10, 15, 25, 40])
        {
            Wait(seconds);
            loads.Add(one.Loads);
        }

        // Ten seconds for each load, then 3, 6 and 12 of rest.
        Assert.Equal([1, 2, 3, 4, 5], loads);
        Assert.Equal(2, two.Loads);
        one.SetAdLoaded(null, "video");
        Assert.True(Show());
        one.End(true);
        Assert.Equal(6, one.Loads);
    }

    [Fact]
    public void Ads_that_nobody_asked_for_keep_their_distance()
    {
        Start([Place("between_scenes", Ad(one, "interstitial")), Place("forced", Ad(one, "interstitial")), Place(Place, Ad(one))], one);
        (AppConfig.settings!.first_ad_delay, AppConfig.settings.next_ad_delay, AppConfig.settings.forced_video_ad_interval) = (5, 20, 30);
        ReadAgain();
        Assert.Equal((false, false), Forced());
        Wait(5.1f);
        Assert.Equal((true, false), Forced());
        Assert.True(Show());
        one.End(false);
        Assert.Equal((false, false), Forced());
        Wait(25);
        Assert.Equal((true, true), Forced());
        Assert.True(AdServices.ShowAd(AdLocation.KEYWORD_BRANCH_END));
        one.End(true);
        Wait(20.1f);
        Assert.Equal((true, false), Forced());

        static (bool, bool) Forced() =>
            (AdServices.CanShowAd(AdLocation.KEYWORD_BETWEEN_SCENES, true), AdServices.CanShowAd(AdLocation.KEYWORD_BRANCH_END, true));
    }

    [Fact]
    public void A_show_that_never_answers_ends_without_a_reward_and_a_late_answer_is_ignored()
    {
        Start([Place(Place, Ad(one))], one);
        Assert.True(Show());
        Assert.False(Show());
        Wait(59);
        Assert.Empty(answers);
        Assert.Equal((0, true), (Mixer.MasterVolume, World.IsResting));
        Wait(2);
        Assert.Equal([false], answers);
        Assert.Equal((AdServices.STATE_ENABLED, 1, false), (AdServices.state, Mixer.MasterVolume, World.IsResting));
        one.End(true);
        one.End(true);
        Assert.Equal([false], answers);
        Assert.True(Show());
        one.End(true);
        Assert.Equal([false, true], answers);
    }

    /// <summary>Time in which the window was minimised does not count.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(11, true)]
    public void Whoever_has_seen_enough_gets_the_reward_whatever_the_network_says(float seconds, bool success)
    {
        Start([Place(Place, Ad(one))], one);
        Assert.True(Show());
        Time.Pass(100);
        Wait(seconds);
        one.End(false);
        Assert.Equal([success], answers);
    }

    [Fact]
    public void Stand_ins_take_over_from_all_networks_as_soon_as_there_is_something_to_show()
    {
        Start([Place(Place, Ad(one), Ad(two)), Place("drawing_item", Ad(two))], one, two);
        AdData[] before = [.. AdServices.unique_ads];
        AdServices.SetupTestAds();
        Assert.Equal(before, AdServices.unique_ads);

        TestAdsController theatre = new SceneObject("theatre").Add(new TestAdsController { test_ad_prefab = new Template("ad", MakeAd) });
        AdServices.SetupTestAds();
        AdServices.SetupTestAds();
        TestAdsWrapper test = Assert.Single(AdServices.ad_services.OfType<TestAdsWrapper>());
        Assert.Same(test, Assert.Single(AdServices.unique_ads).ad_service);
        one.state = two.state = AdService.STATE_DISABLED;
        Wait(0.6f);
        Assert.True(Show());
        Wait(0.1f);
        TestAdsReferences shown = theatre.Owner.GetInChildren<TestAdsReferences>()!;
        Assert.Equal((Place, "video"), (shown.textAdLocationName.Value, shown.textAdTypeName.Value));
        theatre.CloseAd(true);
        Wait(0.1f);
        Assert.Equal([true], answers);
        ReadAgain();
        Assert.DoesNotContain(test, AdServices.ad_services);
    }

    [Fact]
    public void A_surface_in_the_world_offers_itself_once_and_takes_clicks_only_while_it_should()
    {
        Start([Place("in_game", Ad(one, "in_game"))], one);
        List<string> heard = [];
        AdServices.OnAddInGameAdUnit += _ => heard.Add("new");
        AdServices.OnRemoveInGameAdUnit += _ => heard.Add("gone");
        new SceneObject("camera").Add<Camera>();
        SceneObject poster = new("poster"), place = new("placeholder", poster);
        place.Add<BoxCollider2D>();
        SpriteRenderer placeholder = place.Add<SpriteRenderer>();
        InGameAdUnit unit = poster.Add(new InGameAdUnit
        {
            config = new() { RenderType = RenderType.Banner, aspectRatio = new Vector2(16, 9) },
            Placeholder = place,
        });
        place.Add<InGameAdUnitClickHandler>();
        unit.InteractEvent += _ => heard.Add("click");
        AdServices.AddInGameAdUnit(unit);
        Assert.Equal((false, 1, AdServices.STATE_ENABLED), (placeholder.Enabled, one.Shown, AdServices.state));
        unit.SetShowing(one);
        Assert.False(unit.Show());
        Input.Began(0, OnScreen(Vector3.Zero));
        World.Step(0.1f);
        Assert.Equal(["new"], heard);
        Input.Ended(0, OnScreen(Vector3.Zero));
        World.Step(0.1f);
        unit.HandleClick = false;
        Tap(OnScreen(Vector3.Zero));
        poster.SetActive(false);
        Assert.Equal(["new", "click", "gone"], heard);
        Assert.Equal(InGameAdUnit.State.Disabled, unit.CurrentState);
    }

    /// <summary>Developers can do so at any time, also in the middle of a show.</summary>
    [Fact]
    public void Reading_the_configuration_again_builds_anew_and_starts_no_network_twice()
    {
        Start([Place(Place, Ad(one), Ad(two)), Place("drawing_item", Ad(one))], one, two);
        AdData[] ads = [.. AdServices.unique_ads.SkipLast(2)];
        int locations = AdServices.AdLocations.Count;
        Assert.True(Show());
        AppConfig.ad_networks[1].settings!.enabled = false;
        ReadAgain();
        Assert.Equal([false], answers);
        Assert.Equal((1, 1, 2), (one.Starts, two.Starts, AdServices.ad_services.Count));
        Assert.Equal(locations - 1, AdServices.AdLocations.Count);
        Assert.Same(ads[0], Assert.Single(one.ads));
        Assert.Empty(two.ads);

        AppConfig.settings!.ads_enabled = false;
        Assert.True(Show());
        ReadAgain();
        Assert.Equal([false, false], answers);
        Assert.Equal((AdServices.STATE_DISABLED, false, false), (AdServices.state, AdServices.RewardedAdsEnabled(), AdServices.HasAds(place)));
    }

    [Fact]
    public void A_network_without_a_client_is_named_in_the_log()
    {
        Start([Place(Place, Ad(one))], one);
        AdServices.unintialized_ad_services.Clear();
        Warnings.Clear();
        ReadAgain();
        Assert.Equal(AdServices.STATE_DISABLED, AdServices.state);
        Assert.StartsWith("small (network 1)", Assert.Single(Warnings));
    }

    [Fact]
    public void A_place_without_an_ad_is_reported_once()
    {
        List<string> errors = [];
        AdServices.ErrorFound += errors.Add;
        Start([Place(Place, Ad(one)), Place("start_panel")], one);
        new SceneObject("panel").Add<PanelAdController>();
        Wait(1);
        AdServices.ErrorFound -= errors.Add;
        Assert.Equal(["Ad Services Error. Check Console!"], errors);
    }

    [Theory]
    [InlineData("""{"info":{},"settings":{"ads_enabled":true}}""")]
    [InlineData("""{"info":{},"settings":{"ads_enabled":true},"ads":[{}],"ad_networks":[{}]}""")]
    [InlineData("""{"info":{},"settings":{"ads_enabled":true},"ads":[null],"ad_networks":[null]}""")]
    public void A_configuration_with_gaps_gives_no_ads_and_no_errors_in_every_frame(string configuration)
    {
        Directory.CreateDirectory(Folders.Data);
        File.WriteAllText(CachedConfig, configuration);
        StartKit();
        Errors.Clear();
        Wait(2);
        Assert.Equal(AdServices.STATE_DISABLED, AdServices.state);
        Assert.InRange(Errors.Count, 0, 1);
    }

    [Theory]
    [InlineData("AT", 2)]
    [InlineData("de", 2)]
    [InlineData("CH", 1)]
    [InlineData("XX", 1)]
    public void A_network_knows_what_a_show_is_worth_where_the_player_lives(string country, double worth)
    {
        Start([Place(Place, Ad(one))], one);
        AppConfig.info = new AppConfigInfo { country = country };
        AppConfig.settings!.ad_rates_by_ad_network =
        [
            new() { ad_service_id = 2, rates_by_country = [new() { country = country, video = 9 }] },
            new() { ad_service_id = 1, rates_by_country = [new() { country = "All", video = 1 }, new() { country = "AT;DE; CH", video = 2 }] },
        ];
        ReadAgain();
        Assert.Equal((true, worth), (one.TryGetImpressionRate("video", out double rate), rate));
        Assert.False(one.TryGetImpressionRate("in_game", out _));
    }

    /// <summary>Its load, clicks and end do not count.</summary>
    [Fact]
    public void Everybody_hears_of_a_full_screen_show_once_even_when_one_of_them_fails()
    {
        Listener broken = new(AnalyticsHelper.Trackers.firebase) { IsBroken = true }, other = new(AnalyticsHelper.Trackers.vexapulse);
        Start([Place(Place, Ad(one)), Place("start_panel", Ad(one, "panel"))], one);
        AnalyticsHelper.onTrackAdImpressionEvents.AddRange([broken, other]);
        int impressions = 0;
        AdServices.OnAdImpression += Count;
        foreach (string type in (string[])["video", "panel"])
        {
            foreach (string told in (string[])["load", "show", "click", "finished"]) one.TrackEvent(told, AdServices.AdLocations[0], type, null, true);
        }

        Assert.True(Show());
        AdServices.OnAdImpression -= Count;
        Assert.Equal(["small video 1 reward_coins", "small video 2 reward_coins"], other.Heard);
        Assert.Equal((2, 2, 2), (impressions, AdServices.rewarded_videos_shown, AdServices.total_shown));

        void Count() => impressions++;
    }

    [Fact]
    public void Following_the_ads_costs_no_memory_in_a_frame()
    {
        one.IsSilent = true;
        Start([Place(Place, Ad(one)), Place("start_panel", Ad(one, "panel"))], one);
        new SceneObject("panel").Add<PanelAdController>();
        Wait(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 60; i++) AdServices.Update();
        for (int i = 0; i < 60; i++) AdServices.CanShowAd(AdLocation.KEYWORD_START_PANEL, skipNoFill: true);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    static SceneObject MakeAd()
    {
        SceneObject ad = new("ad", rect: true);
        ad.Add(new TestAdsReferences { textAdLocationName = Write("place"), textAdTypeName = Write("type") });
        return ad;

        Text Write(string name) => new SceneObject(name, ad, rect: true).Add<Text>();
    }

    static void ReadAgain()
    {
        AdServices.state = AdServices.STATE_LOADING_CONFIG;
        Wait(0.1f);
    }

    static int[] Order() => [.. AdServices.SelectLocations(Place).Select(static location => location.ad.ad_network_id)];

    bool Show() => AdServices.ShowAd(place, answers.Add);

    sealed class Listener(AnalyticsHelper.Trackers tracker) : IOnTrackAdImpressionEvent
    {
        public bool IsBroken { get; init; }

        public List<string> Heard { get; } = [];

        public AnalyticsHelper.Trackers GetTracker() => tracker;

        public void TrackAdImpressionEvent(string network, string adType, string impressionCount, string keyword, ImpressionData? data)
        {
            if (IsBroken) throw new InvalidOperationException();
            Heard.Add($"{network} {adType} {impressionCount} {keyword}");
        }
    }
}
