using Quillotar;

namespace Tests;

/// <summary>A network without a picture, which does what a test wants of it.</summary>
sealed class SmallNetwork(int id = AdService.SERVICE_POPJAM) : AdService(id)
{
    /// <summary>It never has an ad when somebody wants to see one.</summary>
    public bool IsEmpty { get; set; }

    /// <summary>It does not say when an ad is loaded.</summary>
    public bool IsSilent { get; set; }

    /// <summary>It breaks on whatever is asked of it.</summary>
    public bool IsBroken { get; set; }

    public int Starts { get; private set; }

    public int Loads { get; private set; }

    public int Shown { get; private set; }

    public bool IsShowing => state == STATE_SHOWING_AD;

    /// <summary>The only network there is, with a loaded ad for some places, or for every place where players ask for one.</summary>
    public static SmallNetwork Start(params AdLocationKeyword[] places)
    {
        SmallNetwork network = new();
        if (places.Length == 0) places = [.. AdLocation.all_locations.Except(AdLocation.forced_locations)];
        Start([.. places.Select(place => Place(place.keyword, Ad(network)))], network);
        return network;
    }

    /// <summary>As when the game starts with this configuration, a frame later.</summary>
    public static void Start(List<AppConfigLocation> places, params AdService[] networks)
    {
        AdServices.Reset();
        AdServices.Init();
        AdServices.unintialized_ad_services.AddRange(networks);
        AppConfig.settings = new AppConfigSettings
        {
            ads_enabled = true,
            interstitial_ads_enabled = true,
            rewarded_ads_enabled = true,
            first_ad_delay = -1,
        };
        AppConfig.ads = places;
        AppConfig.ad_networks = [.. networks.Select(static network => new AppConfigAdNetwork
        {
            ad_network_id = network.service_id,
            title = "small",
            settings = new AppConfigAdNetworkSettings
            {
                enabled = true,
                allow_no_comp = true,
                key1 = "a key",
                key1_no_comp = "another key",
                key2 = "a token",
            },
        })];
        AppConfig.state = AppConfig.STATE_LOADED;
        AdServices.state = AdServices.STATE_LOADING_CONFIG;
        AdServices.Update();
        AdServices.Update();
    }

    public static AppConfigLocation Place(string keyword, params List<AppConfigAd> ads) => new() { keyword = keyword, ad = ads };

    public static AppConfigAd Ad(AdService network, string type = AdData.TYPE_VIDEO, int priority = 0, int fill = 0) =>
        new() { ad_network_id = network.service_id, key = "0", type = type, priority = priority, fill_rate = fill, enabled = true };

    /// <summary>Ends the show, and lets the game know.</summary>
    public void End(bool completed)
    {
        AdCompleted(completed);
        AdServices.Update();
        Robot.Finger.Step();
    }

    public override void Init()
    {
        Break();
        Starts++;
        state = STATE_ENABLED;
    }

    public override bool LoadAd(AdData ad, AdPreferences? preferences)
    {
        Loads++;
        Break();
        ad.SetStartedLoading();
        if (!IsSilent) ad.SetLoaded();
        return true;
    }

    public override bool ShowAd(AdData ad)
    {
        Break();
        if (IsEmpty) return false;
        base.ShowAd(ad);
        AdStarted();
        state = STATE_SHOWING_AD;
        Shown++;
        ad.SetEmpty();
        TrackEvent(EVENT_SHOW, ad.ad_location, ad.type, null, to_third_parties: true);
        return true;
    }

    void Break()
    {
        if (IsBroken) throw new InvalidOperationException("No.", new TimeoutException("Too late."));
    }
}
