using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>What the game knows of A/B tests. No variant changes anything in it, so whoever asks hears of no test.</summary>
public static class ABTestingWrapper
{
    const string AB_TEST_INFO_SAVEDATA_KEY = "ABTest Data";

    /// <summary>What developers or the configuration have named; -1 is none.</summary>
    internal static int _testID = -1, _variantID = -1;

    /// <summary>Notes for good which test this player belongs to.</summary>
    public static void SetABTestInfoForLifetime(int testID, int variantID)
    {
        SavedData.SetString(AB_TEST_INFO_SAVEDATA_KEY, string.Create(CultureInfo.InvariantCulture, $"{testID}|{variantID}"));
        Log.Info($"ABTestWrapper data set. testID: {testID}, variantID: {variantID}");
    }

    /// <returns>Always false.</returns>
    public static bool TryGetABTestData(out int testID, out int variantID)
    {
        testID = variantID = -1;
        return false;
    }

    /// <summary>For developers.</summary>
    public static void Debug_SetData(int testID, int variantID)
    {
        (_testID, _variantID) = (testID, variantID);
        SetABTestInfoForLifetime(testID, variantID);
    }

    /// <summary>Takes over what the kit draws as soon as there is a configuration.</summary>
    /// <returns>Whether the player belongs to a test.</returns>
    public static bool TryReadConfigData()
    {
        if (AppConfig.settings is not null)
        {
            ABTesting.AssignTest();
            (_testID, _variantID) = ABTesting.state == ABTesting.STATE_ENABLED ? (ABTesting.test_id, ABTesting.variant_id) : (-1, -1);
        }

        return _testID != -1;
    }
}
