using Quillotar.Utils.Debug;

namespace Quillotar;

/// <summary>On what stands in for an ad: says for which place it came, and as what kind. Only makers see it, while their console is open.</summary>
public sealed class TestAdsReferences : Component
{
    public required Text textAdLocationName, textAdTypeName;

    protected override void Update() => textAdLocationName.Enabled = textAdTypeName.Enabled = SDKDebug.IsConsoleOpen;
}
