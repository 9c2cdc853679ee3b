using Quillotar.Logging;

namespace Quillotar;

/// <summary>
/// Starts the ad-quality service once a configuration has been parsed, and then releases the configuration: at once without a
/// key, else when the service answers, else after five seconds.
/// </summary>
public static class ISAdsQualitySdkWrapper
{
    const string ADS_QUALITY_UID = "soomla_uid";

    /// <summary>This build brings no client of the service.</summary>
    public static IAdQualityService? Service { get; set; }

    /// <summary>The service has been started.</summary>
    public static bool is_initialized { get; private set; }

    /// <summary>Waits for the configuration.</summary>
    public static void Init()
    {
        is_initialized = false;
        AppConfig.OnConfigInitialized -= OnAppConfigInitialized;
        AppConfig.OnConfigInitialized += OnAppConfigInitialized;
    }

    public static string RandomString(int length) => Chance.Text(length);

    internal static void Release()
    {
        if (AppConfig.state != AppConfig.STATE_LOADING) return;
        AppConfig.initializing_app_config_data = false;
        AppConfig.state = AppConfig.STATE_LOADED;
    }

    static void OnAppConfigInitialized()
    {
        if (is_initialized) return;
        string? key = AppConfig.settings?.soomla_app_key;
        if (string.IsNullOrEmpty(key))
        {
            VexaLogger.Log("IsAdsQualitySdkWrapper:Init Ads quality sdk (soomla) app key is null or empty, app key: " + key);
            Release();
            return;
        }

        if (Service is null)
        {
            Release();
            return;
        }

        if (!SavedData.HasKey(ADS_QUALITY_UID)) SavedData.SetString(ADS_QUALITY_UID, RandomString(10));
        Service.SetUserConsent(false);
        Service.Initialize(key, new AdQualityConfig(
            SavedData.GetString(ADS_QUALITY_UID, ""),
            new ISAdsQualitySdkCallback(),
            TestMode: false,
            Coppa: !PrivacySettings.age_over_kids_protection_limit));
        is_initialized = true;
        MainThreadExecutor.Instance!.Run(TimeOut());
    }

    static IEnumerator<Wait> TimeOut()
    {
        yield return Wait.Seconds(5);
        Release();
    }
}
