namespace Quillotar;

/// <summary>What a network pays for a shown ad, by country.</summary>
public sealed class AppConfigSettingsAdImpressionRateByNetwork
{
    public int ad_service_id = -1;
    public AppConfigAdImpressionRate[]? rates_by_country;
}
