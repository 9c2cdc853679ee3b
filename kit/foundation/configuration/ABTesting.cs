using Quillotar.Logging;

namespace Quillotar;

/// <summary>Puts a player into at most one A/B test, during the very first launch, and remembers it for good.</summary>
public static class ABTesting
{
    public const int STATE_DISABLED = 0;
    public const int STATE_INITIALIZING = 1;
    public const int STATE_ENABLED = 2;

    const string TEST_ID = "ab_test_id";
    const string VARIANT_ID = "ab_test_variant_id";
    const string VARIANT_PARAMETERS = "ab_test_variant_parameters";

    public static event Action<int>? OnStateChanged;

    public static int state
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            OnStateChanged?.Invoke(value);
        }
    }

    /// <summary>0 is no test.</summary>
    public static int test_id { get; set; }

    public static int variant_id { get; set; }

    /// <summary>Free text for whoever varies.</summary>
    public static string? variant_parameters { get; set; }

    public static void Init()
    {
        variant_id = 0;
        variant_parameters = null;
        test_id = SavedData.first_run ? 0 : SavedData.ReadInt(TEST_ID);
        if (SavedData.first_run)
        {
            state = STATE_INITIALIZING;
        }
        else if (test_id == 0)
        {
            state = STATE_DISABLED;
        }
        else
        {
            variant_id = SavedData.ReadInt(VARIANT_ID);
            variant_parameters = SavedData.GetString(VARIANT_PARAMETERS);
            state = STATE_ENABLED;
        }
    }

    public static void DisableTest() => state = STATE_DISABLED;

    /// <summary>The player belongs to this test from now on.</summary>
    public static void Assign(int test, int variant, string? parameters)
    {
        (test_id, variant_id, variant_parameters) = (test, variant, parameters);
        SavedData.SetInt(TEST_ID, test);
        SavedData.SetInt(VARIANT_ID, variant);
        SavedData.SetString(VARIANT_PARAMETERS, parameters ?? "");
    }

    /// <summary>Draws once; each test takes its share of the players whose country it names.</summary>
    public static void AssignTest()
    {
        if (state != STATE_INITIALIZING) return;
        double drawn = Chance.Share(), sum = 0;
        foreach (AppConfigABTest test in AppConfig.settings?.ab_tests?.tests ?? [])
        {
            if (test.variants is not { Count: > 0 } || !CountriesStringHasCurrentCountry(test.enabled_countries)) continue;
            sum += test.percentage;
            if (drawn >= sum) continue;
            AppConfigABTestVariant variant = Chance.Pick(test.variants);
            Assign(test.test_id, variant.variant_id, variant.parameters);
            state = STATE_ENABLED;
            VexaLogger.Log($"ABTesting selected test: {test_id}, variant: {variant_id}");
            return;
        }

        state = STATE_DISABLED;
    }

    static bool CountriesStringHasCurrentCountry(string? countries) =>
        !string.IsNullOrEmpty(countries) && (countries == "ALL" || countries.Split(';').Contains(AppConfig.info?.country));
}
