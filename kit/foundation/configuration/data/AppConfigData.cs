namespace Quillotar;

/// <summary>The configuration file.</summary>
public sealed class AppConfigData
{
    public AppConfigInfo? info;
    public List<AppConfigLocation>? ads;
    public AppConfigSettings? settings;
    public List<AppConfigAdNetwork>? ad_networks;
}
