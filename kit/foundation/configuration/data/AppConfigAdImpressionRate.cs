namespace Quillotar;

/// <summary>What a shown ad of each type earns in some countries, joined by ";".</summary>
public sealed class AppConfigAdImpressionRate
{
    public string? country;
    public double interstitial;
    public double interstitial_video;
    public double @static;
    public double video;
    public double banner;
    public double more_apps;
    public double panel;
    public double playable;
}
