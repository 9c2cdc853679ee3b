using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>Interstitials, rewarded videos and banners of the IronSource mediation.</summary>
public sealed class IronSourceWrapper(IIronSourceClient client)
    : PartnerService(SERVICE_IRONSOURCE, "IronSource", SDKDebug.ServiceName.IronSourceMediation, "IronSource Mediation")
{
    /// <summary>Frames in which the reward may follow the end of its video.</summary>
    const int WAIT_ITERATION_LIMIT = 3;

    /// <summary>Seconds in which the worth of a show may follow its beginning.</summary>
    const double LongestWaitForWorth = 1;

    string APP_KEY = "";
    string last_shown_ad_type = "";
    bool impression_success_event_called = true;
    bool wait_for_reward;
    int iteration_count;

    /// <summary>When the show is told without its worth.</summary>
    double trackShowAt = double.PositiveInfinity;

    /// <summary>A desktop has none.</summary>
    public static IIronSourceClient? Client { get; set; }

    public override void SetData(AppConfigAdNetwork data)
    {
        base.SetData(data);
        APP_KEY = ChooseKey(data.settings?.key1, data.settings?.key1_no_comp);
    }

    public override void OnApplicationPause(bool paused) => client.OnApplicationPause(paused);

    public override void Init()
    {
        base.Init();
        if (APP_KEY == "") return;
        bool isTest = SDKDebug.IsServiceInTestMode(SDKDebug.ServiceName.IronSourceMediation);
        if (isTest) client.SetMetaData("is_test_suite", "enable");
        SetPrivacy(isChild: !AdServices.age_over_kids_protection_limit);
        client.SegmentReceived += name => OnMainThread(() => Log($"user's segment is '{name}'"));
        if (isTest) client.Initialized += () => OnMainThread(client.LaunchTestSuite);
        UpdateUserSegment();
        client.Reported += Receive;
        client.ImpressionReady += impression => OnMainThread(() => TakeImpression(impression));
        client.Init(APP_KEY);
        client.ValidateIntegration();
        Log("Initialized with app key");
        state = STATE_ENABLED;
    }

    public override void HideBannerAd()
    {
        Log("Hide banner ad");
        client.HideBanner();
    }

    public override void Update()
    {
        base.Update();
        if (Time.RealNow >= trackShowAt)
        {
            Log("tracking shown ad without additional impression data");
            TrackShowOnce();
        }

        if (!wait_for_reward || (!completed && iteration_count++ <= WAIT_ITERATION_LIMIT)) return;
        Log($"Event video ad gave reward in update: {completed}");
        wait_for_reward = false;
        base.Hear(new AdReport(AdData.TYPE_VIDEO, AdEvent.Closed));
    }

    protected override bool Load(AdData ad, AdPreferences? preferences)
    {
        switch (ad.type)
        {
            case AdData.TYPE_INTERSTITIAL or AdData.TYPE_VIDEO when client.IsReady(ad.type):
                ad.SetLoaded();
                return true;
            case AdData.TYPE_INTERSTITIAL or AdData.TYPE_VIDEO:
                Log($"Load {ad.type} ad");
                client.Load(ad.type);
                return true;
            case AdData.TYPE_BANNER when preferences is not null:
                Log("Load banner ad");
                client.LoadBanner(preferences.banner_size, preferences.banner_position);
                client.HideBanner();
                return true;
            default:
                return false;
        }
    }

    protected override bool Show(AdData ad)
    {
        if (ad.type == AdData.TYPE_BANNER)
        {
            Log("Show banner ad");
            client.DisplayBanner();
            return true;
        }

        if (!client.IsReady(ad.type)) return false;
        last_shown_ad_type = ad.type;
        impression_success_event_called = wait_for_reward = false;
        trackShowAt = double.PositiveInfinity;
        Log($"Show {ad.type} ad");
        client.Show(ad.type, ad.ad_location.keyword.keyword);
        return true;
    }

    protected override void Hear(AdReport report)
    {
        Log("Event " + Describe(report));
        switch (report)
        {
            case { type: AdData.TYPE_BANNER, what: AdEvent.Loaded }:
                SetAdLoaded(null, report.type);
                break;
            case { type: AdData.TYPE_BANNER, what: AdEvent.FailedToLoad }:
                SetAdFailedToLoad(null, report.type);
                break;
            case { type: AdData.TYPE_BANNER, what: AdEvent.Closed }:
                break;
            case { what: AdEvent.FailedToLoad }:
                SetAdFailedToLoad(null, report.type);
                TrackLoad(report, $"failedToLoad_code_{report.code}");
                break;
            case { what: AdEvent.NoFill }:
                TrackLoad(report, "adUnavailable");
                break;
            case { type: AdData.TYPE_VIDEO, what: AdEvent.Closed }:
                wait_for_reward = true;
                iteration_count = 0;
                EmptyIfGone(AdData.TYPE_INTERSTITIAL);
                break;
            case { what: AdEvent.Closed }:
                base.Hear(report);
                EmptyIfGone(AdData.TYPE_VIDEO);
                break;
            default:
                base.Hear(report);
                break;
        }
    }

    /// <summary>Waits a little for what the show is worth.</summary>
    protected override void TrackShow(string type)
    {
        if (!impression_success_event_called) trackShowAt = Time.RealNow + LongestWaitForWorth;
    }

    static string Describe(AdReport report) => report switch
    {
        { type: AdData.TYPE_VIDEO, what: AdEvent.FailedToLoad } => $"video ad failed loading\nReason: {report.text}",
        { what: AdEvent.FailedToLoad } => $"failed to load {report.type} ad",
        { what: AdEvent.FailedToShow } => $"failed to show {report.type} ad",
        { type: AdData.TYPE_BANNER, what: AdEvent.Shown } => "banner ad shown",
        { what: AdEvent.Shown } => $"{report.type} ad shown successfully",
        { what: AdEvent.NoFill } => $"{report.type} ad unavailable",
        { what: AdEvent.Completed } => $"{report.type} ad gave reward",
        { what: AdEvent.LeftApplication } => $"{report.type} ad left application",
        _ => $"{report.type} ad {report.what.ToString().ToLowerInvariant()}",
    };

    void SetPrivacy(bool isChild)
    {
        bool hasConsent = !isChild && AdServices.consent_to_collect_data;
        client.SetConsent(hasConsent);
        Set("do_not_sell", true);
        Set("is_child_directed", isChild);
        Set("is_deviceid_optout", !hasConsent);
        Set("Google_Family_Self_Certified_SDKS", isChild);
        Set("AdMob_TFCD", isChild);
        Set("AdMob_TFUA", isChild);
        if (isChild) client.SetMetaData("AdMob_MaxContentRating", "MAX_AD_CONTENT_RATING_G");
        Set("Engine_coppa", isChild);
        Set("Vungle_coppa", isChild);
        Set("InMobi_AgeRestricted", isChild);
        Set("META_Mixed_Audience", isChild);

        void Set(string key, bool value) => client.SetMetaData(key, value ? "true" : "false");
    }

    void UpdateUserSegment() => client.SetSegment((long)SavedData.first_launch_timestamp, new Dictionary<string, string>
    {
        ["newUser"] = SavedData.first_run ? "1" : "0",
        ["under3SessionsUser"] = SavedData.session_num < 4 ? "1" : "0",
    });

    /// <summary>The show of one type may cost the mediation what it had of the other.</summary>
    void EmptyIfGone(string type)
    {
        if (GetAdState(null, type) == AdData.STATE_LOADED && !client.IsReady(type)) SetAdEmpty(null, type);
    }

    void TakeImpression(IronSourceImpressionData impression)
    {
        current_impression_data = new ImpressionData
        {
            impression_id = impression.auctionId,
            ad_placement = impression.placement,
            ad_platform = "IronSource",
            ad_source = impression.adNetwork,
            ad_unit_id = impression.instanceId,
            ad_unit_name = impression.instanceName,
            ad_format = impression.adUnit,
            currency = "USD",
            value = impression.revenue ?? 0,
        };
        if (impression_success_event_called) return;
        Log($"ImpressionSuccessEvent: _impression_data={impression}");
        TrackShowOnce();
    }

    void TrackShowOnce()
    {
        impression_success_event_called = true;
        trackShowAt = double.PositiveInfinity;
        TrackEvent(EVENT_SHOW, location_showing, last_shown_ad_type, current_impression_data, to_third_parties: true);
    }
}
