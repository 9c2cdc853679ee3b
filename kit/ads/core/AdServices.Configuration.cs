using Quillotar.Logging;

namespace Quillotar;

/// <content>Networks and places, as the configuration has them.</content>
public static partial class AdServices
{
    /// <summary>Networks that run; none is started twice.</summary>
    static readonly HashSet<AdService> started = [];

    /// <summary>Shows stand-ins instead of the ads of any network, each at once, until the configuration is read again.</summary>
    public static void SetupTestAds()
    {
        if (TestAdsController.instance == null) return;
        if (ad_services.OfType<TestAdsWrapper>().FirstOrDefault() is { } known)
        {
            known.PrepareAtOnce();
            return;
        }

        TestAdsWrapper test = new() { title = "Test ads" };
        test.Init();
        ad_services.Add(test);
        unique_ads.Clear();
        AddLocations([]);
        AdData[] first = [.. unique_ads.DistinctBy(static ad => ad.type)];
        unique_ads.Clear();
        unique_ads.AddRange(first);
        foreach (AdData ad in unique_ads)
        {
            foreach (AdService service in ad_services) Bind(ad, service);
        }
    }

    static bool CanReadAppConfig() => AppConfig.state == AppConfig.STATE_LOADED && !IsAnyBlockerBlocking() && state switch
    {
        STATE_LOADING_CONFIG => true,
        STATE_WAITING_FOR_PRIVACY_SETTINGS => PrivacySettings.is_privacy_settings_collected && !PrivacySettings.is_privacy_init_locked,
        _ => false,
    };

    /// <summary>Builds everything anew, but a network that runs is not started again, and what is loaded stays so.</summary>
    static void ReadAppConfig()
    {
        ad_services_initialized = true;
        VexaLogger.Log(
            $"Initializing AdServices with age over {age_over_kids_protection_limit}, age {user_age}, data {consent_to_collect_data}");
        bool hasAds = false;
        try
        {
            hasAds = Build(AppConfig.settings!);
        }
        catch (Exception e)
        {
            VexaLogger.LogException(e);
        }

        state = hasAds ? STATE_ENABLED : STATE_DISABLED;
        VexaLogger.Log($"AdServices.ReadAppConfig {state}");
    }

    /// <returns>Whether there are any ads.</returns>
    static bool Build(AppConfigSettings settings)
    {
        AdData[] known = [.. unique_ads.Where(static ad => started.Contains(ad.ad_service!))];
        foreach (AdService service in ad_services) service.ads.Clear();
        ad_services.Clear();
        ad_locations.Clear();
        ad_priorities.Clear();
        unique_ads.Clear();
        if (!settings.ads_enabled) return false;
        foreach (AppConfigAdPriorities entry in settings.ad_priorities ?? [])
        {
            if (entry is { type: { } type, ad_networks: { } networks }) ad_priorities[type] = networks;
        }

        foreach (AppConfigAdNetwork network in AppConfig.ad_networks) AddNetwork(network);
        AddLocations(known);
        foreach (AdData ad in unique_ads.ToArray())
        {
            if (ad_services.Find(service => service.service_id == ad.ad_network_id) is { } service) Bind(ad, service);
            else unique_ads.Remove(ad);
        }

        ad_locations.RemoveAll(static location => !unique_ads.Contains(location.ad));
        forced_ads_timeout = settings.first_ad_delay;
        next_ad_delay = settings.next_ad_delay;
        forced_location_branch_end_timeout = forced_location_delay = settings.forced_video_ad_interval;
        if (unique_ads.Count == 0) return false;
        AddNoFillAds();
        return true;
    }

    static void AddNetwork(AppConfigAdNetwork network)
    {
        if (network.settings is not { enabled: true } settings || (age_over_kids_protection_limit && !settings.allow_no_comp)) return;
        if (unintialized_ad_services.Find(service => service.service_id == network.ad_network_id) is not { } service)
        {
            VexaLogger.LogWarning($"{network.title} (network {network.ad_network_id}) has no client here: its ads are left out.");
            return;
        }

        try
        {
            service.SetData(network);
            service.SetAdImpressionRate(GetAdImpressionRate(AppConfig.info?.country ?? "", network.ad_network_id));
            if (!started.Contains(service)) service.Init();
            started.Add(service);
            if (!ad_services.Contains(service)) ad_services.Add(service);
        }
        catch (Exception e)
        {
            VexaLogger.LogError($"Failed to add ad service ID: {network.title} with error: {e.Message}");
            for (Exception? inner = e.InnerException; inner is not null; inner = inner.InnerException)
            {
                VexaLogger.LogError("Inner Exception: " + inner.Message);
            }
        }
    }

    /// <summary>A place for each ad that the configuration has switched on. Those of one network, key and type share a record.</summary>
    /// <param name="known">Records that may be used again.</param>
    static void AddLocations(AdData[] known)
    {
        foreach (AppConfigLocation place in AppConfig.ads)
        {
            foreach (AppConfigAd ad in place.ad ?? [])
            {
                if (!ad.enabled) continue;
                AdLocation location = Locate(place, ad, ad.priority);
                if (unique_ads.Find(IsSame) is not { } record)
                {
                    record = Array.Find(known, IsSame) ?? new AdData(ad.ad_network_id, ad.key, ad.key_no_comp, ad.type ?? "", location);
                    unique_ads.Add(record);
                }

                record.UpdateAdLocation(location);
                location.ad = record;

                bool IsSame(AdData one) => one.ad_network_id == ad.ad_network_id && one.key == (ad.key ?? "") && one.type == ad.type;
            }
        }
    }

    /// <summary>Behind all others stands one that never shows anything, so that a place can tell that nobody had an ad for it.</summary>
    static void AddNoFillAds()
    {
        NoFillWrapper service = new();
        service.Init();
        foreach (AppConfigLocation place in AppConfig.ads)
        {
            if (place.ad is not [{ type: AdData.TYPE_VIDEO or AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO } first, ..]) continue;
            AdLocation location = Locate(place, first, int.MaxValue);
            location.ad = new AdData(AdService.SERVICE_NO_FILL, "", "", first.type, location);
            location.ad.SetLoaded();
            Bind(location.ad, service);
            unique_ads.Add(location.ad);
        }

        ad_services.Add(service);
    }

    static AdLocation Locate(AppConfigLocation place, AppConfigAd ad, int priority)
    {
        AdLocation location = new()
        {
            keyword = new AdLocationKeyword(place.keyword ?? ""),
            location_id = place.location_id,
            campaign_id = ad.campaign_id,
            ad_id = ad.ad_id,
            fill_rate = ad.fill_rate,
            priority = priority,
        };
        ad_locations.Add(location);
        return location;
    }

    static void Bind(AdData ad, AdService service)
    {
        ad.SetAdService(service);
        service.ads.Add(ad);
    }

    /// <summary>What a network pays where the player is, else what it pays everywhere.</summary>
    static AppConfigAdImpressionRate? GetAdImpressionRate(string country, int network)
    {
        AppConfigAdImpressionRate[] rates =
        [
            .. (AppConfig.settings?.ad_rates_by_ad_network ?? [])
                .Where(entry => entry.ad_service_id == network)
                .SelectMany(static entry => entry.rates_by_country ?? [])
                .Where(static rate => rate.country is not null),
        ];
        return Array.Find(rates, rate => rate.country!.Split(';').Contains(country, StringComparer.OrdinalIgnoreCase))
            ?? Array.Find(rates, static rate => rate.country!.Equals("all", StringComparison.OrdinalIgnoreCase));
    }
}
