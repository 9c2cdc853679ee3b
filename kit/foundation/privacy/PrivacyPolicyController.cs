namespace Quillotar;

/// <summary>Opens the privacy policy.</summary>
public static class PrivacyPolicyController
{
    public static ICustomPrivacyPolicyHandler? CustomPrivacyPolicyHandler { get; set; }

    /// <summary>There is something to show.</summary>
    public static bool HasPolicy => CustomPrivacyPolicyHandler is not null || Links.IsWebAddress(GetPrivacyPolicyURL(), out _);

    /// <summary>The page of the account under which this build is published. Empty is none.</summary>
    internal static string Page { get; set; } = MakerSettings.Get("PrivacyPage");

    public static void Show()
    {
        if (CustomPrivacyPolicyHandler is { } handler) handler.Show();
        else UrlOpener.Show(GetPrivacyPolicyURL());
    }

    /// <summary>The page that the configuration names, else the maker's.</summary>
    public static string GetPrivacyPolicyURL() =>
        AppConfig.settings?.privacy_policy_link is { } link && Links.IsWebAddress(link, out _) ? link : Page;
}
