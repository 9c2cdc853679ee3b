using static Quillotar.IntegrationTestResult;

namespace Quillotar;

/// <summary>Whether the configuration has an ad for every place.</summary>
public sealed class AdServicesIntegrationTest : IntegrationTest
{
    public override List<IntegrationTestResult> TestIntegration(IntegrationTestDataRoot integration_data)
    {
        List<IntegrationTestResult> lines =
            AdServices.state == AdServices.STATE_DISABLED ? [new("Ad Services Disabled", Result.Warning)]
            : AppConfig.state != AppConfig.STATE_LOADED ? [new("Ads not initialized disabled", Result.Failed)]
            : [.. AdLocation.all_locations.Select(static place => Test(place.keyword))];
        return [new(name, Worst(lines) == Result.Failed ? Result.Failed : Result.Succeeded), .. lines];
    }

    static IntegrationTestResult Test(string keyword)
    {
        List<AppConfigAd> ads = AppConfig.ads.Find(place => place.keyword == keyword)?.ad ?? [];
        int enabled = ads.Count(static ad => ad.enabled);
        return new(
            $"Total: {ads.Count} Enabled: {enabled}, Keyword: {keyword}",
            enabled > 0 ? Result.Succeeded : keyword is "in_game" or "scene_banner" ? Result.Warning : Result.Failed);
    }
}
