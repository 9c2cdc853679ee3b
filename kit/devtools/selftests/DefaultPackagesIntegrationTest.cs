using static Quillotar.IntegrationTestResult;

namespace Quillotar;

/// <summary>What every game of ours should bring, as far as the maker says that it does.</summary>
public sealed class DefaultPackagesIntegrationTest : IntegrationTest
{
    public override List<IntegrationTestResult> TestIntegration(IntegrationTestDataRoot integration_data)
    {
        List<IntegrationTestResult> lines = [];
        Expect("singular", "Singular package is added", "Singular package is not added");
        Expect("firebase_analytics", "Firebase Analytics is added", "Firebase Analytics package is not added");
        if (integration_data.IsOn("engine_analytics"))
        {
            lines.Add(AppConfig.account == AppConfig.ACCOUNT_COBALTINE
                ? new("Engine Analytics is added for cobaltine on a kids' game", Result.Succeeded)
                : new("Engine Analytics is enabled on a non-cobaltine account for a kids' game", Result.Failed));
        }

        Expect("vexa_pulse", "VexaPulse is added", "VexaPulse is not added");
        Result worst = Worst(lines);
        string summary = worst switch
        {
            Result.Succeeded => "All default packages are added",
            Result.Warning => "Missing some default packages",
            _ => "Missing required packages",
        };
        return [new(summary, worst), .. lines];

        void Expect(string argument, string added, string missing) =>
            lines.Add(integration_data.IsOn(argument) ? new(added, Result.Succeeded) : new(missing, Result.Warning));
    }
}
