using Quillotar.Logging;
using Quillotar.Utils;

namespace Quillotar;

/// <summary>
/// The ads of the game, asked for by place. Keeps those of all networks loaded, follows the one that shows, and tells the game how it
/// ended.
/// </summary>
public static partial class AdServices
{
    public const int STATE_DISABLED = 0;
    public const int STATE_LOADING_CONFIG = 1;
    public const int STATE_WAITING_FOR_PRIVACY_SETTINGS = 2;
    public const int STATE_ENABLED = 3;
    public const int STATE_SHOWING_AD = 4;

    /// <summary>Seconds after which a show is over, whatever its network says.</summary>
    const float LongestShow = 60;

    /// <summary>Seconds in which the game ends what it has begun, such as the closing of a window, before it rests behind a show.</summary>
    const float Settling = 0.5f;

    /// <summary>All networks that this build knows.</summary>
    public static readonly List<AdService> unintialized_ad_services = [];

    /// <summary>Those that the configuration has switched on, and what stands in for networks.</summary>
    public static readonly List<AdService> ad_services = [];

    /// <summary>What is kept loaded.</summary>
    public static readonly List<AdData> unique_ads = [];

    static readonly HashSet<InGameAdUnit> in_game_ad_units = [];
    static readonly List<IAdServiceInitBlocker> initBlockers = [];
    static AdPreferences? ad_load_preferences;
    static AdOffset panel_offset;
    static OnAdFinished? m_onAdFinishedCallback;
    static float adShowingStateTimer;

    /// <summary>Comes once, in a later frame than the call that showed the ad; true when the reward is earned.</summary>
    public delegate void OnAdFinished(bool success);

    public static event Action<int>? OnStateChange;

    /// <summary>A full-screen ad is shown.</summary>
    public static event Action? OnAdImpression;

    public static event Action<InGameAdUnit>? OnAddInGameAdUnit, OnRemoveInGameAdUnit;

    public static event Action<Camera?>? OnCameraChange;

    /// <summary>A show is over: its network, its type, and whether it has earned its reward.</summary>
    public static event Action<string, string, bool>? LastAdChanged;

    /// <summary>Something that developers should see at once.</summary>
    public static event Action<string>? ErrorFound;

    public static int state
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnStateChange?.Invoke(value);
        }
    }

    /// <summary>The network whose ad covers the screen.</summary>
    public static AdService? active_service { get; private set; }

    /// <summary>The configuration has been read.</summary>
    public static bool ad_services_initialized { get; private set; }

    /// <summary>Ads shown in this run.</summary>
    public static int interstitials_shown { get; private set; }

    public static int interstitial_videos_shown { get; private set; }

    public static int rewarded_videos_shown { get; private set; }

    public static int playables_shown { get; private set; }

    public static int in_game_ads_shown { get; private set; }

    /// <summary>Full-screen videos and pictures.</summary>
    public static int total_shown { get; private set; }

    /// <summary>Where ads in the world are seen from.</summary>
    public static Camera? MainCamera
    {
        get => field == null ? Camera.Main : field;
        set
        {
            field = value;
            OnCameraChange?.Invoke(value);
        }
    }

    public static bool age_over_kids_protection_limit => PrivacySettings.age_over_kids_protection_limit;

    public static bool consent_to_collect_data => PrivacySettings.consent_to_collect_data;

    public static int user_age => PrivacySettings.user_age;

    public static void Init()
    {
        forced_ads_timeout = forced_location_branch_end_timeout = 0;
        next_ad_delay = 90;
        forced_location_delay = 600;
        if (state != STATE_WAITING_FOR_PRIVACY_SETTINGS) state = STATE_LOADING_CONFIG;
    }

    public static void Update()
    {
        float passed = TimeUtils.capped_unscaled_delta_time;
        forced_ads_timeout -= passed;
        forced_location_branch_end_timeout -= passed;
        RestGame(active_service is { state: AdService.STATE_SHOWING_AD });
        if (state is not (STATE_DISABLED or STATE_LOADING_CONFIG))
        {
            foreach (AdService service in ad_services) service.Step();
        }

        if (active_service is not null) FollowShow(active_service, passed);
        else if (state == STATE_ENABLED) Preload(passed);
        else if (CanReadAppConfig()) ReadAppConfig();
    }

    public static void OnApllicationPause(bool paused)
    {
        foreach (AdService service in ad_services) service.OnApplicationPause(paused);
    }

    /// <summary>The ads start only when it lets them.</summary>
    public static void AddInitBlocker(IAdServiceInitBlocker blocker) => initBlockers.Add(blocker);

    public static bool IsAnyBlockerBlocking() => initBlockers.Exists(static blocker => blocker.ShouldBlock());

    /// <summary>Takes the small advert at the edge of the screen away.</summary>
    public static void HidePanelAd(bool show_animation)
    {
        foreach (AdService service in ad_services) service.HidePanelAd(show_animation);
    }

    public static void HideBannerAd()
    {
        foreach (AdService service in ad_services) service.HideBannerAd();
    }

    public static void SetAdLoadPreferences(AdPreferences? preferences) => ad_load_preferences = preferences;

    public static void SetPanelAdOffset(AdOffset offset) => panel_offset = offset;

    public static AdOffset GetPanelAdOffset() => panel_offset;

    public static void AddInGameAdUnit(InGameAdUnit unit)
    {
        if (in_game_ad_units.Add(unit)) OnAddInGameAdUnit?.Invoke(unit);
    }

    public static void RemoveInGameAdUnit(InGameAdUnit unit)
    {
        if (in_game_ad_units.Remove(unit)) OnRemoveInGameAdUnit?.Invoke(unit);
    }

    public static IReadOnlySet<InGameAdUnit> GetInGameAdUnits() => in_game_ad_units;

    public static void InvokeImpressionEvent() => OnAdImpression?.Invoke();

    public static void WaitForPrivacySettings(bool lockPrivacyInit)
    {
        if (PrivacySettings.WaitForPrivacySettings(lockPrivacyInit, false)) state = STATE_WAITING_FOR_PRIVACY_SETTINGS;
    }

    public static void UnlockPrivacyInit() => PrivacySettings.UnlockPrivacyInit();

    public static void SetAgeOverKidsProtectionLimit(bool over) => PrivacySettings.SetAgeOverKidsProtectionLimit(over);

    public static void SetDataCollectionConsent(bool consent) => PrivacySettings.SetDataCollectionConsent(consent);

    public static void SetUserAge(int age) => PrivacySettings.SetUserAge(age);

    public static void PrivacySettingsCollected() => PrivacySettings.PrivacySettingsCollected();

    /// <summary>Follows an ad that covers the screen until it is over. Nobody else may show one meanwhile.</summary>
    public static void BeginShow(AdService service, OnAdFinished? callback)
    {
        active_service = service;
        m_onAdFinishedCallback = callback;
        adShowingStateTimer = 0;
        state = STATE_SHOWING_AD;
    }

    /// <summary>Forgets the networks and all that was shown, as a new start would.</summary>
    internal static void Reset()
    {
        AnalyticsHelper.onTrackAdImpressionEvents.Clear();
        AnalyticsHelper.onTrackAdDayImpressionEvents.Clear();
        OnAddInGameAdUnit = OnRemoveInGameAdUnit = null;
        unintialized_ad_services.Clear();
        ad_services.Clear();
        started.Clear();
        ad_locations.Clear();
        unique_ads.Clear();
        ad_priorities.Clear();
        reported.Clear();
        in_game_ad_units.Clear();
        initBlockers.Clear();
        ad_load_preferences = null;
        panel_offset = default;
        active_service = null;
        m_onAdFinishedCallback = null;
        ad_services_initialized = false;
        interstitials_shown = interstitial_videos_shown = rewarded_videos_shown = playables_shown = in_game_ads_shown = total_shown = 0;
    }

    internal static void CountShow(string ad_type)
    {
        switch (ad_type)
        {
            case AdData.TYPE_INTERSTITIAL: interstitials_shown++; break;
            case AdData.TYPE_INTERSTITIAL_VIDEO: interstitial_videos_shown++; break;
            case AdData.TYPE_VIDEO: rewarded_videos_shown++; break;
            case AdData.TYPE_PLAYABLE: playables_shown++; break;
            case AdData.TYPE_IN_GAME: in_game_ads_shown++; break;
        }

        if (ad_type is AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_VIDEO) total_shown++;
    }

    internal static void TellLastAd(string network, string ad_type, bool completed) => LastAdChanged?.Invoke(network, ad_type, completed);

    /// <summary>What lies behind a show stands still and is silent.</summary>
    static void RestGame(bool rests)
    {
        Mixer.MasterVolume = rests ? 0 : 1;
        World.IsResting = rests && adShowingStateTimer > Settling;
    }

    /// <summary>It is over when its network says so, when it takes too long, or when somebody has taken the ads from under it.</summary>
    static void FollowShow(AdService service, float passed)
    {
        adShowingStateTimer += passed;
        if (service.state == AdService.STATE_SHOWING_AD)
        {
            // It must not be lost when the game ends before the show has left the screen.
            if (service.ad_completed) InvokeAdFinishedCallback(true);
            if (state == STATE_SHOWING_AD && adShowingStateTimer <= LongestShow) return;
            service.BreakOffAd();
        }

        // Whoever is told may ask for the next show at once.
        active_service = null;
        ResetForcedAdTimeout();
        RestGame(false);
        if (state == STATE_SHOWING_AD) state = STATE_ENABLED;
        InvokeAdFinishedCallback(service.ad_completed);
    }

    static void InvokeAdFinishedCallback(bool success)
    {
        OnAdFinished? callback = m_onAdFinishedCallback;
        m_onAdFinishedCallback = null;
        try
        {
            callback?.Invoke(success);
        }
        catch (Exception e)
        {
            VexaLogger.LogException(e);
        }
    }

    static void Preload(float passed)
    {
        foreach (AdData ad in unique_ads)
        {
            if (ad.state == AdData.STATE_LOADED) continue;
            ad.preload_timeout -= passed;
            if (ad.preload_timeout > 0) continue;
            if (ad.state == AdData.STATE_LOADING) ad.SetEmpty();
            else if (ad.CanLoadAd()) Load(ad);
        }
    }

    static void Load(AdData ad)
    {
        try
        {
            ad.ad_service!.LoadAd(ad, ad_load_preferences);
        }
        catch (Exception e)
        {
            VexaLogger.LogError($"Failed to load ad from ad service ID: {ad.ad_service!.title} with error: {e}");
        }
    }
}
