using Quillotar.Logging;
using Quillotar.Utils;

namespace Quillotar;

/// <summary>
/// A network that ads come from. Each has a class of its own, which starts the network, asks it for ads, shows them, and passes on
/// what the network reports.
/// </summary>
public abstract class AdService
{
    public const int STATE_DISABLED = 0;
    public const int STATE_ENABLED = 1;
    public const int STATE_SHOWING_AD = 2;

    public const string EVENT_INITIALIZED = "initialized";
    public const string EVENT_REQUEST = "request";
    public const string EVENT_LOADED = "load";
    public const string EVENT_SHOW = "show";
    public const string EVENT_CLICK = "click";
    public const string EVENT_FINISHED = "finished";

    public const int SERVICE_CHARTBOOST = 1;
    public const int SERVICE_INMOBI = 2;
    public const int SERVICE_SUPER_AWESOME = 3;
    public const int SERVICE_KIDOZ = 4;
    public const int SERVICE_AD_MOB = 5;
    public const int SERVICE_APP_LOVIN = 6;
    public const int SERVICE_IRONSOURCE = 7;
    public const int SERVICE_FYBER = 8;
    public const int SERVICE_AERSERV = 9;
    public const int SERVICE_AD_COLONY = 10;
    public const int SERVICE_HEYZAP = 11;
    public const int SERVICE_OGURY = 12;
    public const int SERVICE_FLYMOB = 13;
    public const int SERVICE_REVMOB = 14;
    public const int SERVICE_VUNGLE = 15;
    public const int SERVICE_ENGINE = 16;
    public const int SERVICE_VEXAADS = 17;
    public const int SERVICE_POPJAM = 18;
    public const int SERVICE_PLAYABLE = 19;
    public const int SERVICE_STARTAPP = 20;
    public const int SERVICE_HUAWEI = 21;
    public const int SERVICE_GRAVITE = 22;
    public const int SERVICE_MINTEGRAL = 23;
    public const int SERVICE_ODEEO_PLAYON = 24;
    public const int SERVICE_PLAYWIRE = 25;
    public const int SERVICE_FACEBOOK = 26;
    public const int SERVICE_PANGLE = 27;
    public const int SERVICE_NO_FILL = 28;
    public const int SERVICE_ORGANIC = 29;
    public const int SERVICE_AD_WORDS = 30;
    public const int SERVICE_SANPCHAT = 31;
    public const int SERVICE_LIFTOFF = 32;
    public const int SERVICE_VEXAADS_CUSTOM = 33;
    public const int SERVICE_APPLE_SEARCH_ADS = 34;
    public const int SERVICE_GOOGLE_ADS = 35;
    public const int SERVICE_APP_BRODA = 36;
    public const int SERVICE_IRONSOURCE_CROSS_PROMO = 37;
    public const int SERVICE_IRONSOURCE_DIRECT_DEALS = 38;
    public const int SERVICE_REKLAMUP = 39;
    public const int SERVICE_A4G = 40;
    public const int SERVICE_AdAction = 41;
    public const int SERVICE_ADVERTY = 42;
    public const int SERVICE_GADSME = 52;
    public const int SERVICE_META_MEDIATION = 53;
    public const int SERVICE_TEST_ADS = 100;

    /// <summary>Seconds that a network has to begin a show.</summary>
    const float AD_FAILED_TIMEOUT_ANDROID = 5;

    public int state;
    public string title = "";

    /// <summary>The place of the ad that shows, or showed last.</summary>
    public AdLocation? location_showing;

    public AdData? ad_showing;

    /// <summary>Loads that may fail in a run; -1 is no limit.</summary>
    public int max_interstitial_attempts = -1, max_interstitial_video_attempts = -1, max_rewarded_video_attempts = -1,
        max_panel_attempts = -1, max_banner_attempts = -1, max_in_game_attempts = -1;

    AppConfigAdImpressionRate? ad_impression_rate;
    float ad_failed_timeout = AD_FAILED_TIMEOUT_ANDROID;

    /// <summary>Sum of the frames of this show: real time also passes while the window is minimised.</summary>
    float seconds_shown;

    protected AdService(int service_id)
    {
        this.service_id = service_id;
        AdServices.OnAddInGameAdUnit += OnAddInGameAdUnit;
        AdServices.OnRemoveInGameAdUnit += OnRemoveInGameAdUnit;
    }

    public int service_id { get; }

    /// <summary>All that it may load.</summary>
    public List<AdData> ads { get; } = [];

    /// <summary>The network has begun to show.</summary>
    public bool ad_started { get; private set; }

    /// <summary>The last show has earned its reward.</summary>
    public bool ad_completed { get; private set; }

    /// <summary>Takes over what the configuration has for this network, its keys above all.</summary>
    public virtual void SetData(AppConfigAdNetwork data)
    {
        title = data.title ?? "";
        if (data.settings is not { } settings) return;
        max_interstitial_attempts = settings.max_interstitial_attempts;
        max_interstitial_video_attempts = settings.max_interstitial_video_attempts;
        max_rewarded_video_attempts = settings.max_rewarded_video_attempts;
        max_panel_attempts = settings.max_panel_attempts;
        max_banner_attempts = settings.max_banner_attempts;
        max_in_game_attempts = settings.max_in_game_attempts;
    }

    public virtual void OnApplicationPause(bool paused) { }

    /// <summary>Starts the network, and sets <see cref="STATE_ENABLED"/> when it can be used.</summary>
    public virtual void Init() { }

    /// <summary>Asks for an ad that is empty; the answer comes by <see cref="SetAdLoaded"/> or <see cref="SetAdFailedToLoad"/>.</summary>
    public virtual bool LoadAd(AdData ad, AdPreferences? preferences) => true;

    public virtual void HidePanelAd(bool show_animation) { }

    public virtual void HideBannerAd() { }

    /// <summary>Those who override it call it first, and set <see cref="STATE_SHOWING_AD"/> for what covers the screen.</summary>
    /// <returns>False when nothing is shown.</returns>
    public virtual bool ShowAd(AdData ad)
    {
        ad_failed_timeout = AD_FAILED_TIMEOUT_ANDROID;
        seconds_shown = 0;
        ad_started = ad_completed = false;
        ad_showing = ad;
        location_showing = ad.ad_location;
        return true;
    }

    public virtual bool ShowInGameAd(AdData ad, AdShowParameters parameters)
    {
        ShowAd(ad);
        return true;
    }

    /// <summary>Ends a show that has no end of its own: takes away what is on the screen, and is ready again.</summary>
    public virtual void BreakOffAd()
    {
        if (state == STATE_SHOWING_AD) state = STATE_ENABLED;
        ad_completed = false;
    }

    /// <summary>A network that does not begin its show in time must not keep the game waiting.</summary>
    public virtual void Update()
    {
        if (state != STATE_SHOWING_AD || ad_started) return;
        ad_failed_timeout -= TimeUtils.capped_unscaled_delta_time;
        if (ad_failed_timeout <= 0) AdCompleted(true);
    }

    /// <param name="key">Null is every ad of this type.</param>
    public void SetAdLoaded(string? key, string type) => ForEach(key, type, static ad => ad.SetLoaded());

    public void SetAdCached(string? key, string type) => ForEach(key, type, static ad => ad.SetCached());

    /// <summary>What the network had at hand is used up.</summary>
    public void SetAdNotCached(string? key, string type) => ForEach(key, type, static ad => ad.SetNotCached());

    public void SetAdEmpty(string? key, string type) => ForEach(key, type, static ad => ad.SetEmpty());

    public void SetAdFailedToLoad(string? key, string type) => ForEach(key, type, static ad => ad.SetFailedToLoad());

    /// <returns>That of the first; -1 when there is none.</returns>
    public int GetAdState(string? key, string type) => ads.Find(ad => Matches(ad, key, type))?.state ?? -1;

    public bool CanShowAd(AdData ad) => state == STATE_ENABLED;

    public void AdStarted() => ad_started = true;

    /// <summary>The game hears of it at once, also while the show still has to leave the screen.</summary>
    public virtual void EarnReward() => ad_completed = true;

    /// <summary>The show is over. Whoever has seen enough of it gets the reward, whatever the network says.</summary>
    public void AdCompleted(bool completed)
    {
        // Comes twice, or after the game has stopped waiting.
        if (state != STATE_SHOWING_AD) return;
        if (completed || seconds_shown > (AppConfig.settings?.ad_reward_time ?? 10)) EarnReward();
        state = STATE_ENABLED;
        if (ad_showing is not null) AdServices.TellLastAd(title, ad_showing.type, ad_completed);
    }

    /// <param name="to_third_parties">Also those outside the kit hear of it.</param>
    public void TrackEvent(string event_type, AdLocation? location, string ad_type, ImpressionData? data, bool to_third_parties)
    {
        if (title == "" || (event_type == EVENT_REQUEST && AppConfig.settings is { ad_requests_tracker_enabled: false })) return;
        UpdateSessionAdStats(event_type, ad_type);
        if (event_type == EVENT_SHOW && AnalyticsHelper.CheckAdType(ad_type)) AnalyticsHelper.IncreaseAdImpressionCounter();
        if (to_third_parties && location is not null) AnalyticsHelper.TrackAdImpressions(title, event_type, location, ad_type, data);
        string place = location?.keyword.keyword ?? "";
        if (event_type == EVENT_CLICK) VexaPulseListener.TrackAdClick(title, data?.ad_source, ad_type, place);
        else if (event_type == EVENT_FINISHED) VexaPulseListener.TrackAdFinished(title, data?.ad_source, ad_type, place);
    }

    public void UpdateSessionAdStats(string event_type, string ad_type)
    {
        if (event_type == EVENT_SHOW) AdServices.CountShow(ad_type);
    }

    public void SetAdImpressionRate(AppConfigAdImpressionRate? rate) => ad_impression_rate = rate;

    /// <summary>What one show of this type earns where the player is.</summary>
    public bool TryGetImpressionRate(string ad_type, out double rate)
    {
        double? found = ad_type switch
        {
            AdData.TYPE_INTERSTITIAL => ad_impression_rate?.interstitial,
            AdData.TYPE_INTERSTITIAL_VIDEO => ad_impression_rate?.interstitial_video,
            AdData.TYPE_STATIC => ad_impression_rate?.@static,
            AdData.TYPE_VIDEO => ad_impression_rate?.video,
            AdData.TYPE_BANNER => ad_impression_rate?.banner,
            AdData.TYPE_MORE_APPS => ad_impression_rate?.more_apps,
            AdData.TYPE_PANEL => ad_impression_rate?.panel,
            AdData.TYPE_PLAYABLE => ad_impression_rate?.playable,
            _ => null,
        };
        rate = found ?? 0;
        return found is not null;
    }

    /// <summary>Its turn in a frame.</summary>
    internal void Step()
    {
        if (state == STATE_SHOWING_AD) seconds_shown += TimeUtils.capped_unscaled_delta_time;
        try
        {
            Update();
        }
        catch (Exception e)
        {
            VexaLogger.LogException(e);
            BreakOffAd();
        }
    }

    /// <summary>The game has a new surface for ads.</summary>
    protected virtual void OnAddInGameAdUnit(InGameAdUnit unit) { }

    protected virtual void OnRemoveInGameAdUnit(InGameAdUnit unit) { }

    static bool Matches(AdData ad, string? key, string type) => ad.type == type && (key is null || ad.key == key);

    void ForEach(string? key, string type, Action<AdData> mark)
    {
        foreach (AdData ad in ads)
        {
            if (Matches(ad, key, type)) mark(ad);
        }
    }
}
