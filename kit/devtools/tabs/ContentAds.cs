using static Quillotar.Utils.Debug.Console.ConsoleControls;

namespace Quillotar.Utils.Debug.Console;

/// <summary>Every ad that the game keeps loaded, to be shown at once, and a switch for its network.</summary>
public sealed class ContentAds : Component
{
    bool waitingForAppConfig = true;
    (bool, bool)? shownPrivacy;

    public static Template Template { get; } = Tab("Ads", static tab =>
    {
        SceneObject line = Line(tab, isRow: true);
        Text privacy = Label(line), last = Label(line);
        Button(line, "Read the ads again", EnableAds);
        Label(tab, "A press on \"Loaded\" shows the ad, behind the console.", PaleInk);
        tab.Add(new ContentAds { consentAgeInfo = privacy, lastAdInfoText = last, loadingAppConfigText = Label(tab), List = List(tab) });
    });

    /// <summary>What decides which ads may come.</summary>
    public required Text consentAgeInfo { get; init; }

    /// <summary>The show that has ended last.</summary>
    public required Text lastAdInfoText { get; init; }

    /// <summary>Why there are no rows yet.</summary>
    public required Text loadingAppConfigText { get; init; }

    public required SceneObject List { get; init; }

    /// <summary>Builds the ads anew from the configuration.</summary>
    public static void EnableAds() => AdServices.state = AdServices.STATE_LOADING_CONFIG;

    protected override void Update()
    {
        UpdateInfo();
        if (!waitingForAppConfig) return;
        if (AppConfig.state == AppConfig.STATE_LOADED && AdServices.state == AdServices.STATE_ENABLED) GenerateAdServicesData();
        else loadingAppConfigText.Value = GetReason();
    }

    static string GetReason() => AppConfig.state switch
    {
        AppConfig.STATE_LOADING => "Loading AppConfig...",
        AppConfig.STATE_FAILED => "Failed to load AppConfig.",
        AppConfig.STATE_DISABLED => "AppConfig is disabled.",
        _ => AdServices.state == AdServices.STATE_DISABLED ? "Ad services are disabled." : "Loading ad services",
    };

    void UpdateInfo()
    {
        (bool IsGrown, bool HasConsent) privacy = (PrivacySettings.age_over_kids_protection_limit, PrivacySettings.consent_to_collect_data);
        if (shownPrivacy == privacy) return;
        shownPrivacy = privacy;
        consentAgeInfo.Value = $"Age over kids protection limit: {privacy.IsGrown}\nConsent to collect data: {privacy.HasConsent}";
    }

    void GenerateAdServicesData()
    {
        waitingForAppConfig = false;
        loadingAppConfigText.Owner.Destroy();
        foreach (AdData ad in AdServices.unique_ads)
        {
            if (ad.ad_service is { service_id: not AdService.SERVICE_NO_FILL }) AdServiceData.Add(List, ad);
        }
    }
}
