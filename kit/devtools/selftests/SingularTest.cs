using static Quillotar.IntegrationTestResult;

namespace Quillotar;

/// <summary>Singular as any outside service; besides, one brand's games must not bring it.</summary>
public sealed class SingularTest : IntegrationTest
{
    static readonly string[] accounts = ["Quillotar", "Fernwhistle", "Harrowmere", "Cobaltine"];

    readonly PackageTest package = new()
    {
        name = "Singular",
        CheckIfPackagesWereAdded = static () => SingularWrapper.Client is not null,

        // The secret is never shown.
        CheckIfConfigsWereLoaded = static () =>
            AppConfig.settings is { singular_api_key: { } key, singular_api_secret: not (null or "") } ? [key] : [],
        CheckIfPackagesInitialised = static () => SingularWrapper.is_initialized,
    };

    public override List<IntegrationTestResult> TestIntegration(IntegrationTestDataRoot integration_data)
    {
        List<IntegrationTestResult> lines = package.TestIntegration(integration_data);
        bool isAllowed = AppConfig.account != AppConfig.ACCOUNT_COBALTINE;
        string account = accounts.ElementAtOrDefault(AppConfig.account) ?? accounts[0];
        lines.Add(new($"Package added to {account} game", isAllowed ? Result.Succeeded : Result.Failed));
        lines[0] = lines[0] with { result = Worst(lines) };
        return lines;
    }
}
