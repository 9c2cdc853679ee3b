namespace Quillotar.Ads;

/// <summary>One step of a <see cref="ConversionModel"/>.</summary>
public sealed class ConversionLevel
{
    public string? keyword, link;
}
