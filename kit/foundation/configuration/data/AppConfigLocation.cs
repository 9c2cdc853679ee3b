namespace Quillotar;

/// <summary>A place in the game that may show ads, and which.</summary>
public sealed class AppConfigLocation
{
    public string? keyword;
    public int location_id;
    public List<AppConfigAd>? ad;
}
