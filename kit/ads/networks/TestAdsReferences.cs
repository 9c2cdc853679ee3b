namespace Quillotar;

/// <summary>On what stands in for an ad: says for which place it came, and as what kind.</summary>
public sealed class TestAdsReferences : Component
{
    public required Text textAdLocationName, textAdTypeName;
}
