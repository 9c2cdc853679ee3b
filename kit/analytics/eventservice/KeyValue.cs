namespace Quillotar.VexaPulsePackage;

/// <summary>A free parameter of a rule.</summary>
public sealed class KeyValue
{
    public string? k, v;
}
