using static Quillotar.IntegrationTestResult;

namespace Quillotar;

/// <summary>Each brand allows some services and forbids others.</summary>
public sealed class CompliantIntegrationTest : IntegrationTest
{
    public override List<IntegrationTestResult> TestIntegration(IntegrationTestDataRoot integration_data)
    {
        int account = AppConfig.account;
        bool isOwn = account == AppConfig.ACCOUNT_QUILLOTAR, isCobaltine = account == AppConfig.ACCOUNT_COBALTINE;
        List<IntegrationTestResult> lines = [];
        if (integration_data.IsOn("ironsource_mediation"))
        {
            Forbid(
                "ironsource_mediation_pangle", !isCobaltine && !(isOwn && OperatingSystem.IsIOS()),
                "Make sure IS Pangle is only allowed on Cobaltine games and Quillotar games for iOS");
            Forbid("ironsource_mediation_inmobi", isOwn, "IS inMobi is only allowed on non Quillotar");
            Forbid("ironsource_mediation_facebook", !isCobaltine, "Make sure IS Facebook is only enabled on Cobaltine games");
            Forbid("ironsource_mediation_applovin", !isCobaltine, "Make sure IS AppLovin is only enabled on Cobaltine games");
        }

        Forbid("sfbx_consent", isOwn, "SFBX Consent should not be added to Quillotar games");
        return [lines.Count == 0 ? new("Compliant test passed", Result.Succeeded) : new("Compliant test failed", Result.Failed), .. lines];

        void Forbid(string argument, bool isForbidden, string message)
        {
            if (isForbidden && integration_data.IsOn(argument)) lines.Add(new(message, Result.Failed));
        }
    }
}
