namespace Quillotar.Ads;

/// <summary>What the maker's network counts as a success of an ad, in steps.</summary>
public sealed class ConversionModel
{
    public string? name, keyword, ad_type;
    public ConversionLevel[]? levels;
}
