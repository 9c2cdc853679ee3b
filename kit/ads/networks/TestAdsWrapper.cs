namespace Quillotar;

/// <summary>
/// The network of a machine without one: wherever the game asks for a video it shows what <see cref="TestAdsController"/> has. Nothing is
/// sold, and nothing leaves the machine.
/// </summary>
public sealed class TestAdsWrapper() : AdService(SERVICE_TEST_ADS)
{
    const double LoadSeconds = 0.5;

    /// <summary>Before the key of an ad: the play time at which it last brought its reward.</summary>
    const string LAST_REWARD = "TestAds_last_reward_";

    readonly List<(AdData Ad, double Due)> loading = [];

    Dictionary<string, double> minutes_to_prepare = [];

    /// <summary>It comes in the frame after the one that asked.</summary>
    bool try_show_ad;

    public override void SetData(AppConfigAdNetwork data)
    {
        base.SetData(data);
        minutes_to_prepare = data.settings?.minutes_to_prepare ?? [];
    }

    /// <summary>Lets it load without end.</summary>
    public override void Init()
    {
        state = STATE_ENABLED;
        max_interstitial_attempts = max_interstitial_video_attempts = max_rewarded_video_attempts = -1;
        max_panel_attempts = max_banner_attempts = max_in_game_attempts = -1;
    }

    /// <summary>Whoever tests the game does not wait for hours of play.</summary>
    public void PrepareAtOnce()
    {
        minutes_to_prepare = [];
        foreach (AdData ad in ads)
        {
            if (ad.state == AdData.STATE_EMPTY) ad.preload_timeout = 0;
        }
    }

    public override bool LoadAd(AdData ad, AdPreferences? preferences)
    {
        if (ad.state != AdData.STATE_EMPTY || TestAdsController.instance == null) return false;
        if (GetSecondsToPrepare(ad.key) is > 0 and double left)
        {
            ad.preload_timeout = left;
            return false;
        }

        ad.SetStartedLoading();
        if (ad.type is not (AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_VIDEO or AdData.TYPE_PANEL)) return false;
        loading.Add((ad, Time.RealNow + LoadSeconds));
        return true;
    }

    public override bool ShowAd(AdData ad)
    {
        if (TestAdsController.instance is not { } controller) return false;
        base.ShowAd(ad);
        switch (ad.type)
        {
            case AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_VIDEO:
                state = STATE_SHOWING_AD;
                try_show_ad = true;
                ad.SetEmpty();
                UpdateSessionAdStats(EVENT_SHOW, ad.type);
                return true;
            case AdData.TYPE_PANEL:
                controller.ShowPanelAd();
                return true;
            default:
                return false;
        }
    }

    public override void EarnReward()
    {
        base.EarnReward();
        if (minutes_to_prepare.ContainsKey(ad_showing!.key)) SavedData.SetDouble(LAST_REWARD + ad_showing.key, SavedData.total_play_time);
    }

    public override void HidePanelAd(bool show_animation) => TestAdsController.instance?.HidePanelAd();

    public override void BreakOffAd()
    {
        base.BreakOffAd();
        try_show_ad = false;
        TestAdsController.instance?.CloseAd(false);
    }

    /// <summary>What it shows stays until it is closed.</summary>
    public override void Update()
    {
        for (int i = 0; i < loading.Count; i++)
        {
            if (Time.RealNow < loading[i].Due) continue;
            AdData ad = loading[i].Ad;
            loading.RemoveAt(i--);
            SetAdLoaded(ad.key, ad.type);
            VexaPulseListener.TrackAdLoaded(ad.LoadTimeInMS, ad.state == AdData.STATE_LOADED, null, ad.attempt, title, ad.type);
        }

        if (!try_show_ad || TestAdsController.instance is not { } controller) return;
        try_show_ad = false;
        controller.SetCloseCallback(AdCompleted);
        controller.ShowAd(ad_showing!.type, location_showing!.keyword.keyword);
    }

    /// <summary>Before the first one of all, two thirds of the time are over.</summary>
    double GetSecondsToPrepare(string key) => minutes_to_prepare.TryGetValue(key, out double minutes)
        ? SavedData.GetDouble(LAST_REWARD + key, minutes * -40) + (minutes * 60) - SavedData.total_play_time
        : 0;
}
