using Quillotar;
using Quillotar.Utils.Debug.Console;
using static Tests.ConsoleHand;
using static Tests.SmallNetwork;

namespace Tests;

public sealed class AdsTabTests : FreshKit
{
    readonly SmallNetwork network = new();

    public AdsTabTests()
    {
        StartKit();
        Wait(0.1f);
    }

    static string[] Titles => [.. Rows.Select(static row => row.Title.Value)];

    static List<AdServiceData> Rows => DebugConsole.instance!.console.tabArea.GetAllInChildren<AdServiceData>();

    [Fact]
    public void It_tells_how_each_ad_is_loaded()
    {
        network.IsSilent = true;
        Start([Place("reward_coins", Ad(network), Ad(network, "panel"))], network);
        AdData limited = AdServices.unique_ads[0], free = AdServices.unique_ads[1];
        network.max_rewarded_video_attempts = 1;
        limited.SetMaxAttempts();
        Open("Ads");
        Assert.Equal("small, type: video, max load attempts: 1, loads left: 1, next load: 0.00s.", Titles[0]);
        limited.SetFailedToLoad();
        free.SetEmpty();
        free.preload_timeout = 6.04;
        Step();
        Assert.Equal(
            [
                "small, type: video, max load attempts: 1, loads left: 0, next load: next session.",
                "small, type: panel, max load attempts: unlimited, loads left: unlimited, next load: 6.01s.",
            ],
            Titles);
    }

    [Fact]
    public void A_place_without_an_ad_is_told_over_the_game_while_the_console_is_open()
    {
        Start([Place("reward_coins", Ad(network)), Place("early"), Place("late")], network);
        AdServices.CanShowAd(new("early"), skipNoFill: true);
        Open("Ads");
        DebugErrorText error = DebugConsole.instance!.error_text;
        Assert.False(error.Owner.IsActive);
        AdServices.CanShowAd(new("late"), skipNoFill: true);
        Assert.True(error.Owner.IsActive);
        Assert.All(error.labelError, static label => Assert.Equal("Ad Services Error. Check Console!", label.Value));
        Press("Clear alarm");
        Assert.False(error.Owner.IsActive);
    }

    [Fact]
    public void A_show_from_here_is_followed_to_its_end_and_goes_with_its_network()
    {
        Start([Place("reward_coins", Ad(network), Ad(network, "interstitial"))], network);
        Open("Ads");
        Press("Loaded", "small, type: video");
        Assert.Equal((AdServices.STATE_SHOWING_AD, 1), (AdServices.state, network.Shown));
        Press("Loaded", "small, type: interstitial");
        Assert.Equal(1, network.Shown);
        network.End(completed: true);
        Assert.Equal(AdServices.STATE_ENABLED, AdServices.state);
        Assert.Contains("Ad type: video\nReward given: True\n", DebugConsole.instance!.console.GetTab<ContentAds>("Ads")!.lastAdInfoText.Value);

        Press("Loaded", "small, type: interstitial");
        Press("Disable", "small, type: video");
        Wait(0.1f);
        Assert.Equal((AdServices.STATE_ENABLED, false), (AdServices.state, network.IsShowing));
        Assert.All(Rows, static row => Assert.Equal("Enable", row.ServiceButton.Value));
        Press("Loaded", "small, type: video");
        Assert.Equal(2, network.Shown);
    }
}
