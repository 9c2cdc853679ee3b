namespace Quillotar;

/// <summary>Takes page views and events, which nobody counts, and knows where nothing may be collected.</summary>
public static class GoogleAnalytics
{
    public static void TrackPageview(string page) { }

    public static void TrackEvent(string category, string action, string label, int value) { }

    /// <summary>Whether anything may be collected about this player. Without a list of countries the answer is no.</summary>
    public static bool CanSendEvent()
    {
        if (AppConfig.settings is not { ga_disabled: false, ga_disabled_countries: { Length: > 0 } countries }) return false;
        return !countries.Split(';').Contains(AppConfig.info?.country, StringComparer.OrdinalIgnoreCase);
    }
}
