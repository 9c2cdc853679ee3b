namespace Quillotar;

/// <summary>The ads of the game, asked for by place. There is no ad network: <see cref="TestAdsController"/> stands in for it.</summary>
public static class AdServices
{
    public const int STATE_DISABLED = 0;
    public const int STATE_LOADING_CONFIG = 1;
    public const int STATE_WAITING_FOR_PRIVACY_SETTINGS = 2;
    public const int STATE_ENABLED = 3;
    public const int STATE_SHOWING_AD = 4;

    /// <summary>Comes once, in a later frame than the call that showed the ad; true when the reward is earned.</summary>
    public delegate void OnAdFinished(bool success);

    public static event Action<int>? OnStateChange;

    /// <summary>A full-screen ad is shown.</summary>
    public static event Action? OnAdImpression;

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

    /// <summary>Shows an ad at a place, and tells in a later frame how it ended.</summary>
    internal static Func<AdLocationKeyword, OnAdFinished, bool>? Player { get; set; }

    /// <summary>Ads shown in this run.</summary>
    public static int interstitials_shown { get; private set; }

    public static int interstitial_videos_shown { get; private set; }

    public static int rewarded_videos_shown { get; private set; }

    public static int playables_shown { get; private set; }

    /// <summary>Full-screen videos and pictures.</summary>
    public static int total_shown { get; private set; }

    public static void Init()
    {
        if (state != STATE_WAITING_FOR_PRIVACY_SETTINGS) state = STATE_LOADING_CONFIG;
    }

    /// <summary>
    /// Leaves the waiting states once the configuration is there and the privacy answers are given. The game is silent while an ad shows.
    /// </summary>
    public static void Update()
    {
        Mixer.MasterVolume = state == STATE_SHOWING_AD ? 0 : 1;
        if (AppConfig.state != AppConfig.STATE_LOADED) return;
        bool answered = PrivacySettings.is_privacy_settings_collected && !PrivacySettings.is_privacy_init_locked;
        if (state != STATE_LOADING_CONFIG && (state != STATE_WAITING_FOR_PRIVACY_SETTINGS || !answered)) return;
        state = AppConfig.settings is { ads_enabled: true } ? STATE_ENABLED : STATE_DISABLED;
    }

    public static void InvokeImpressionEvent() => OnAdImpression?.Invoke();

    public static void OnApllicationPause(bool paused) { }

    /// <summary>Whether rewarded offers may be shown at all.</summary>
    public static bool RewardedAdsEnabled() => state >= STATE_ENABLED && AppConfig.settings is { rewarded_ads_enabled: true };

    public static bool CanShowAd(AdLocationKeyword location, bool skipNoFill) => Player is not null;

    /// <returns>False when nothing is shown; then no callback comes.</returns>
    public static bool ShowAd(AdLocationKeyword location, OnAdFinished? callback = null, AdShowParameters? parameters = null)
    {
        if (Player is not { } show || !show(location, End)) return false;
        state = STATE_SHOWING_AD;
        return true;

        void End(bool success)
        {
            state = STATE_ENABLED;
            callback?.Invoke(success);
        }
    }

    /// <summary>Takes the small advert at the edge of the screen away. None is ever put there yet.</summary>
    public static void HidePanelAd(bool show_animation) { }

    public static void WaitForPrivacySettings(bool lockPrivacyInit)
    {
        if (PrivacySettings.WaitForPrivacySettings(lockPrivacyInit, false)) state = STATE_WAITING_FOR_PRIVACY_SETTINGS;
    }

    public static void UnlockPrivacyInit() => PrivacySettings.UnlockPrivacyInit();

    public static void SetAgeOverKidsProtectionLimit(bool over) => PrivacySettings.SetAgeOverKidsProtectionLimit(over);

    public static void SetDataCollectionConsent(bool consent) => PrivacySettings.SetDataCollectionConsent(consent);

    public static void SetUserAge(int age) => PrivacySettings.SetUserAge(age);

    public static void PrivacySettingsCollected() => PrivacySettings.PrivacySettingsCollected();
}
