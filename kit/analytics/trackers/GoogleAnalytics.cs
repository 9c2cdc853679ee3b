namespace Quillotar;

/// <summary>Page views, which are no longer counted.</summary>
public static class GoogleAnalytics
{
    public static void TrackPageview(string page) { }
}
