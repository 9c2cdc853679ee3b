namespace Quillotar;

/// <summary>Opens the privacy policy.</summary>
public static class PrivacyPolicyController
{
    const string PRIVACY_POLICY_QUILLOTAR = "https://quillotar.example/privacy";
    const string PRIVACY_POLICY_FERNWHISTLE = "https://fernwhistle.example/privacy";
    const string PRIVACY_POLICY_HARROWMERE = "https://harrowmere.example/privacy";
    const string PRIVACY_POLICY_COBALTINE = "https://cobaltine.example/privacy";

    public static ICustomPrivacyPolicyHandler? CustomPrivacyPolicyHandler { get; set; }

    public static void Show()
    {
        if (CustomPrivacyPolicyHandler is { } handler) handler.Show();
        else UrlOpener.Show(GetPrivacyPolicyURL());
    }

    /// <summary>The page that the configuration names, else the one of the brand.</summary>
    public static string GetPrivacyPolicyURL()
    {
        if (AppConfig.settings?.privacy_policy_link is { } link && Links.IsWebAddress(link, out _)) return link;
        return AppConfig.account switch
        {
            AppConfig.ACCOUNT_FERNWHISTLE => PRIVACY_POLICY_FERNWHISTLE,
            AppConfig.ACCOUNT_HARROWMERE => PRIVACY_POLICY_HARROWMERE,
            AppConfig.ACCOUNT_COBALTINE => PRIVACY_POLICY_COBALTINE,
            _ => PRIVACY_POLICY_QUILLOTAR,
        };
    }
}
