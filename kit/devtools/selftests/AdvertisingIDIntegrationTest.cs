using static Quillotar.IntegrationTestResult;

namespace Quillotar;

/// <summary>One brand's games know a device by its advertising id; all others must have nothing to do with it.</summary>
public sealed class AdvertisingIDIntegrationTest : IntegrationTest
{
    public override List<IntegrationTestResult> TestIntegration(IntegrationTestDataRoot integration_data)
    {
        bool isWanted = AppConfig.account == AppConfig.ACCOUNT_COBALTINE;
        List<IntegrationTestResult> lines =
        [
            Test(
                integration_data.IsOn("advertising_id"),
                "Advertising ID setting is set correctly in Generator settings",
                "It is recommended to enable Advertising ID in Generator settings for Cobaltine games",
                "Advertising ID setting should be disabled in Generator settings"),
            Test(
                VexaTools.ContainsDataInPackage("com.google.android.gms.permission.AD_ID"),
                "AD_ID permission is set correctly in Android Manifest settings",
                "It is recommended to add AD_ID permission in Android Manifest for Cobaltine games",
                "AD_ID permission should not be present in Android Manifest"),
        ];
        return [new(name, Worst(lines)), .. lines];

        IntegrationTestResult Test(bool isThere, string correct, string missing, string unwanted) =>
            isThere == isWanted ? new(correct, Result.Succeeded)
            : isWanted ? new(missing, Result.Warning)
            : new(unwanted, Result.Failed);
    }
}
