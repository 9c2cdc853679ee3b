using static Quillotar.IntegrationTestResult;

namespace Quillotar;

/// <summary>A part of the kit or an outside service: whether the build contains it, its keys have come, and it has started.</summary>
public sealed class PackageTest : IntegrationTest
{
    public required Func<bool> CheckIfPackagesWereAdded { get; init; }

    /// <summary>Its keys in the configuration, of which it needs one; none when it needs no key.</summary>
    public Func<string?[]>? CheckIfConfigsWereLoaded { get; init; }

    /// <summary>Has no answer while ads are switched off. None when it has nothing to start.</summary>
    public Func<bool?>? CheckIfPackagesInitialised { get; init; }

    /// <summary>An ad network that the game can ask.</summary>
    /// <param name="keys">Which of its keys one is needed of.</param>
    public static PackageTest Network(string name, int service_id, Func<AppConfigAdNetworkSettings, string?[]>? keys = null) => new()
    {
        name = name,
        CheckIfPackagesWereAdded = () => AdServices.unintialized_ad_services.Exists(service => service.service_id == service_id),
        CheckIfConfigsWereLoaded = keys is null
            ? null
            : () => AppConfig.ad_networks.Find(one => one.ad_network_id == service_id)?.settings is { } settings ? keys(settings) : [],
        CheckIfPackagesInitialised = () => AdServices.state == AdServices.STATE_DISABLED
            ? null
            : AdServices.ad_services.Exists(service => service.service_id == service_id && service.state != AdService.STATE_DISABLED),
    };

    public override List<IntegrationTestResult> TestIntegration(IntegrationTestDataRoot integration_data)
    {
        List<IntegrationTestResult> lines = [];
        lines.Add(CheckIfPackagesWereAdded()
            ? new("Packages were added", Result.Succeeded)
            : new("Packages were not added", Result.Failed));
        if (CheckIfConfigsWereLoaded is not null)
        {
            string[] ids = [.. CheckIfConfigsWereLoaded().OfType<string>().Where(static id => id != "")];
            lines.Add(ids.Length > 0
                ? new($"Configs were loaded\nInfo:\n{string.Join('\n', ids)}", Result.Succeeded)
                : new("Configs were not loaded", Result.Failed));
        }

        if (CheckIfPackagesInitialised is not null)
        {
            lines.Add(CheckIfPackagesInitialised() switch
            {
                true => new("Packages were initialised", Result.Succeeded),
                false => new("Packages were not initialised", Result.Failed),
                null => new("Ad services disabled", Result.Warning),
            });
        }

        return [new(name, Worst(lines)), .. lines];
    }
}
