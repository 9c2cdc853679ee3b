using Quillotar.Utils.Debug;

namespace Quillotar.Ads;

/// <summary>
/// All kinds of ads of the maker's own network. It keeps one store of videos, for those that players ask for and for those that come by
/// themselves.
/// </summary>
public sealed class VexaAdsWrapper(VexaAds network)
    : PartnerService(SERVICE_VEXAADS, "VexaAds", SDKDebug.ServiceName.VexaAds)
{
    /// <returns>The other type that comes from the same store.</returns>
    public static string? FindSibling(string type) => type switch
    {
        AdData.TYPE_VIDEO => AdData.TYPE_INTERSTITIAL_VIDEO,
        AdData.TYPE_INTERSTITIAL_VIDEO => AdData.TYPE_VIDEO,
        _ => null,
    };

    public override void Init()
    {
        base.Init();
        network.InitNativeBridge();
        foreach ((string setting, object? value) in GetSettings(AppConfig.settings!)) network.Set(setting, value);
        network.Reported += Hear;
        network.Init();
        Log("Initialization sucessful");
        state = STATE_ENABLED;
    }

    public override void HidePanelAd(bool show_animation)
    {
        Log("Hide panel ad");
        network.HidePanel(show_animation);
    }

    protected override bool Load(AdData ad, AdPreferences? preferences)
    {
        if (ad.type != AdData.TYPE_PANEL && !AnalyticsHelper.CheckAdType(ad.type)) return false;
        Log($"Load {Name(ad.type)} ad");
        network.Load(ad.type);
        return true;
    }

    protected override bool Show(AdData ad)
    {
        Log($"Show {Name(ad.type)} ad");
        if (ad.type == AdData.TYPE_PANEL)
        {
            // It covers nothing: nobody waits for its end, and the next ad comes when it is due.
            network.ShowPanel(animated: true);
            return false;
        }

        if (ad.state == AdData.STATE_LOADED)
        {
            if (FindSibling(ad.type) is { } sibling) SetAdEmpty(null, sibling);
            network.Show(ad.type);
        }
        else
        {
            SetAdNotCached(null, ad.type);
            if (FindSibling(ad.type) is { } sibling) SetAdNotCached(null, sibling);
            network.ShowCached(ad.type);
        }

        return true;
    }

    protected override void Hear(AdReport report)
    {
        (string type, AdEvent what, string text, _) = report;
        Log($"Event {Name(type)} ad " + (type, what) switch
        {
            (AdData.TYPE_PANEL, AdEvent.Opened) => "show",
            (AdData.TYPE_PANEL, AdEvent.Clicked) => "click",
            (AdData.TYPE_PANEL, AdEvent.Error) => "error",
            (_, AdEvent.Error) => $"error with message: {text}",
            (_, AdEvent.NoFill) => "no fill",
            _ => what.ToString().ToLowerInvariant(),
        });
        string? sibling = FindSibling(type);
        if (what == AdEvent.Loaded && sibling is not null) SetAdLoaded(null, sibling);
        if (what == AdEvent.Cached && sibling is not null) SetAdCached(null, sibling);
        if (what != AdEvent.Error) base.Hear(report);
        else if (type == AdData.TYPE_PANEL) TrackLoad(report, "error");
        else if (text.Contains("TIMEOUT_ERROR")) TrackLoad(report, text);
        else base.Hear(report);
    }

    static string Name(string type) => type.Replace('_', ' ');

    /// <summary>By the library's own names and in its order. Only the library knows what they mean.</summary>
    static (string Setting, object? Value)[] GetSettings(AppConfigSettings settings) =>
    [
        ("setDebugMode", settings.vexa_ads_debug_enabled || SDKDebug.IsServiceInTestMode(SDKDebug.ServiceName.VexaAds)),
        ("setCacheIdleTimeout", settings.vexa_ads_cache_idle_timeout),
        ("setCacheFailedTimeout", settings.vexa_ads_cache_failed_timeout),
        ("setCacheHandleTimeout", settings.vexa_ads_cache_handle_timeout),
        ("setConnectionTimeout", settings.vexa_ads_connection_timeout),
        ("setVastUrl", settings.vexa_ads_vast_url),
        ("setCacheStaticLimit", settings.vexa_ads_cache_static_limit),
        ("setCacheVideoLimit", settings.vexa_ads_cache_video_limit),
        ("setCachePanelLimit", settings.vexa_ads_cache_panel_limit),
        ("setCachedAdsQueueLimit", settings.vexa_ads_queue_limit),
        ("setAutoCacheStaticState", settings.vexa_ads_auto_cache_static_enabled),
        ("setAutoCacheVideoState", settings.vexa_ads_auto_cache_video_enabled),
        ("setAutoCachePanelState", settings.vexa_ads_auto_cache_panel_enabled),
        ("setCachedAdsQueueState", settings.vexa_ads_queue_enabled),
        ("setInstallTrackingUrl", settings.vexa_ads_install_tracking_url),
        ("setCloseableVideo", settings.vexa_ads_closable_video_enabled),
        ("interstitialVideoDuration", settings.vexa_ads_video_interstitial_duration),
        ("setSingularEnabled", settings.vexa_ads_singular_enabled),
        ("setCampaignCappingState", settings.vexa_ads_capping_campaign_capping_enabled),
        ("setCreativeCappingState", settings.vexa_ads_capping_creative_capping_enabled),
        ("setGameCappingState", settings.vexa_ads_capping_game_capping_enabled),
        ("setCampaignInRowCappingState", settings.vexa_ads_campaigns_in_a_row_capping_enabled),
        ("setCreativeInRowCappingState", settings.vexa_ads_capping_creative_in_a_row_capping_enabled),
        ("setGameInRowCappingState", settings.vexa_ads_capping_game_in_a_row_capping_enabled),
        ("setCampaignMaxLoadsCappingState", settings.vexa_ads_capping_max_campaigns_per_session_capping_enabled),
        ("setCreativeMaxLoadsCappingState", settings.vexa_ads_capping_max_creatives_per_session_capping_enabled),
        ("setGameMaxLoadsCappingState", settings.vexa_ads_capping_max_game_per_session_capping_enabled),
        ("setCampaignsCappedByAdType", settings.vexa_ads_capping_campaigns_capped_by_ad_type),
        ("setCreativeCappedByAdType", settings.vexa_ads_capping_creatives_capped_by_ad_type),
        ("setGamesCappedByAdType", settings.vexa_ads_capping_games_by_ad_type),
        ("setCampaignsInRowLimit", settings.vexa_ads_capping_limit_campaigns_in_a_row),
        ("setCreativeInRowLimit", settings.vexa_ads_capping_limit_creatives_in_a_row),
        ("setGameInRowLimit", settings.vexa_ads_capping_limit_games_in_row),
        ("setCappingPerCampaign", settings.vexa_ads_capping_by_campaign_limit),
        ("setCappingPerCreative", settings.vexa_ads_capping_by_creative_limit),
        ("setCappingPerGame", settings.vexa_ads_capping_by_game_limit),
    ];
}
