using Quillotar.Logging;

namespace Quillotar;

/// <content>Which ad shows at a place, and when those may come that nobody has asked for.</content>
public static partial class AdServices
{
    /// <summary>What the draw among ads counts in.</summary>
    const int Draws = 65535;

    static readonly List<AdLocation> ad_locations = [];
    static readonly Dictionary<string, List<int>> ad_priorities = [];

    /// <summary>Places that have been found without an ad.</summary>
    static readonly HashSet<string> reported = [];

    /// <summary>Seconds until an ad may come by itself. They run on below 0.</summary>
    public static double forced_ads_timeout { get; set; }

    /// <summary>The same for the place "forced", which needs both.</summary>
    public static double forced_location_branch_end_timeout { get; set; }

    /// <summary>Seconds from one ad to the next that comes by itself.</summary>
    public static int next_ad_delay { get; set; }

    public static int forced_location_delay { get; set; }

    public static IReadOnlyList<AdLocation> AdLocations => ad_locations;

    /// <summary>Whether rewarded offers may be shown at all.</summary>
    public static bool RewardedAdsEnabled() => state != STATE_DISABLED && AppConfig.settings is null or { rewarded_ads_enabled: true };

    /// <summary>Whether a place has ads, even when none is loaded at the moment. Until the configuration is read any place may.</summary>
    public static bool HasAds(AdLocationKeyword place)
    {
        if (state is STATE_LOADING_CONFIG or STATE_WAITING_FOR_PRIVACY_SETTINGS) return true;
        foreach (AdLocation location in ad_locations)
        {
            if (location.keyword == place && CanBeUsed(location, skipNoFill: true)) return true;
        }

        return false;
    }

    /// <param name="skipNoFill">Without it a place also counts when all its networks have nothing; then <see cref="ShowAd"/> fails.</param>
    public static bool CanShowAd(AdLocationKeyword place, bool skipNoFill)
    {
        if (state != STATE_ENABLED || (AdLocation.IsLocationForced(place.keyword) && !CanShowForcedAd(place.keyword))) return false;
        foreach (AdLocation location in ad_locations)
        {
            if (location.keyword == place && CanBeUsed(location, skipNoFill) && IsReady(location)) return true;
        }

        CheckIfLocationIsCorrect(place.keyword);
        return false;
    }

    /// <returns>False when nothing is shown; then no callback comes.</returns>
    public static bool ShowAd(AdLocationKeyword place, OnAdFinished? callback = null, AdShowParameters? parameters = null)
    {
        if (!CanShowAd(place, skipNoFill: false)) return false;
        foreach (AdLocation location in SelectLocations(place.keyword))
        {
            AdService service = location.ad.ad_service!;
            location.ad.UpdateAdLocation(location);
            try
            {
                if (parameters is { in_game_ad_unit: not null })
                {
                    if (service.ShowInGameAd(location.ad, parameters)) return true;
                    continue;
                }

                if (!service.ShowAd(location.ad)) continue;
            }
            catch (Exception e)
            {
                VexaLogger.LogError($"Failed to show ad from ad service ID: {service.title} with error: {e.Message}");
                continue;
            }

            VexaLogger.Log(
                $"AdServices.ShowAd, service: {service.service_id}, no_comp: {age_over_kids_protection_limit}, data: {consent_to_collect_data}");
            if (place == AdLocation.KEYWORD_BRANCH_END) ResetForcedLocationBranchEndTimeout();
            BeginShow(service, callback);
            return true;
        }

        return false;
    }

    /// <returns>What can show at a place, in the order in which it is to be tried.</returns>
    public static List<AdLocation> SelectLocations(string keyword)
    {
        List<AdLocation> found = ad_locations.FindAll(location => location.keyword.keyword == keyword && IsReady(location));
        if (found.Count < 2) return found;
        found = [.. found.OrderBy(static location => location.priority)];
        BringToFront(found, Draw(found));
        Prefer(found);
        return [.. found.OrderBy(static location => location.ad.ad_network_id == AdService.SERVICE_NO_FILL)];
    }

    /// <summary>False for a place where ads come only when they are asked for.</summary>
    public static bool CanShowForcedAd(string keyword) =>
        AdLocation.IsLocationForced(keyword) && forced_ads_timeout < 0
        && (keyword != AdLocation.KEYWORD_BRANCH_END.keyword || forced_location_branch_end_timeout < 0);

    public static void ResetForcedAdTimeout() => forced_ads_timeout = Math.Max(forced_ads_timeout, next_ad_delay);

    public static void ResetForcedLocationBranchEndTimeout() =>
        forced_location_branch_end_timeout = Math.Max(forced_location_branch_end_timeout, forced_location_delay);

    static bool IsReady(AdLocation location) =>
        location.ad is { CanBeShown: true, ad_service: { } service } && service.CanShowAd(location.ad);

    /// <summary>It has a network, and the configuration wants ads of this kind.</summary>
    static bool CanBeUsed(AdLocation location, bool skipNoFill)
    {
        if (location.ad.ad_service is not { } service || (skipNoFill && service.service_id == AdService.SERVICE_NO_FILL)) return false;
        return location.ad.type switch
        {
            AdData.TYPE_INTERSTITIAL or AdData.TYPE_INTERSTITIAL_VIDEO or AdData.TYPE_STATIC =>
                AppConfig.settings is { interstitial_ads_enabled: true },
            AdData.TYPE_VIDEO => AppConfig.settings is { rewarded_ads_enabled: true },
            _ => true,
        };
    }

    /// <summary>One by chance, the more likely the higher its fill rate.</summary>
    static int Draw(List<AdLocation> from)
    {
        double drawn = from.Sum(static location => location.fill_rate) * Chance.Range(0, Draws) / (Draws + 1), sum = 0;
        return Math.Max(0, from.FindIndex(location => drawn <= (sum += location.fill_rate)));
    }

    /// <summary>The configuration may name networks that come first. Each does so once.</summary>
    static void Prefer(List<AdLocation> found)
    {
        if (!ad_priorities.TryGetValue(found[0].ad.type, out List<int>? networks)) return;
        int network = networks.FindIndex(id => found.Exists(location => location.ad.ad_network_id == id));
        if (network < 0) return;
        BringToFront(found, found.FindIndex(location => location.ad.ad_network_id == networks[network]));
        networks.RemoveAt(network);
    }

    static void BringToFront(List<AdLocation> found, int index) => (found[0], found[index]) = (found[index], found[0]);

    /// <summary>A place that the configuration names but gives no ad is a mistake. It is told once.</summary>
    static void CheckIfLocationIsCorrect(string keyword)
    {
        if (reported.Contains(keyword)) return;
        foreach (AppConfigLocation place in AppConfig.ads)
        {
            if (place.keyword != keyword) continue;
            if (place.ad is { } ads && ads.Exists(static ad => ad.enabled)) return;
            reported.Add(keyword);
            VexaLogger.LogError($"App config does not contain any enabled ads for '{keyword}' keyword");
            ErrorFound?.Invoke("Ad Services Error. Check Console!");
            VexaPulseListener.TrackAdMisconfiguration(keyword, place.ad ?? []);
            return;
        }
    }
}
