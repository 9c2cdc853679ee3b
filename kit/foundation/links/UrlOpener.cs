namespace Quillotar;

/// <summary>Shows web pages to the player: in the system's browser, since the game has none of its own.</summary>
public static class UrlOpener
{
    public static void Show(string url) => Links.Open(url);
}
