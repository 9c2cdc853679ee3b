namespace Quillotar;

/// <summary>One variant of a test, with parameters for those who read them.</summary>
public sealed class AppConfigABTestVariant
{
    public int variant_id;
    public string? parameters;
}
