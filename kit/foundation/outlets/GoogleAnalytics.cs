namespace Quillotar;

/// <summary>Page views and events, which are no longer counted.</summary>
public static class GoogleAnalytics
{
    public static void TrackPageview(string page) { }

    public static void TrackEvent(string category, string action, string label, int value) { }
}
