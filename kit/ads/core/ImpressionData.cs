namespace Quillotar;

/// <summary>What a network tells of one ad that was shown, and what it was worth.</summary>
public sealed class ImpressionData
{
    public string? impression_id, ad_placement, ad_platform, ad_source, ad_unit_id, ad_unit_name, ad_format, currency;
    public double value;
}
