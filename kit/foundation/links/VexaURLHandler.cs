namespace Quillotar;

/// <summary>Leads to the pages where games are sold.</summary>
public static class VexaURLHandler
{
    public static void OpenAppStore(string url) => Links.Open(url);
}
