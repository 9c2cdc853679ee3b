using static Quillotar.IntegrationTestResult;

namespace Quillotar;

/// <summary>Whether every place for ads that the configuration has can show one.</summary>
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

    /// <summary>A place that the configuration does not know is one that this game never asks for.</summary>
    static IntegrationTestResult Test(string keyword)
    {
        AppConfigLocation? place = AppConfig.ads.Find(place => place.keyword == keyword);
        int total = place?.ad?.Count ?? 0, enabled = place?.ad?.Count(static ad => ad.enabled) ?? 0;
        bool isNeeded = place is not null && keyword is not ("in_game" or "scene_banner");
        return new(
            $"Total: {total} Enabled: {enabled}, Keyword: {keyword}",
            enabled > 0 ? Result.Succeeded : isNeeded ? Result.Failed : Result.Warning);
    }
}
