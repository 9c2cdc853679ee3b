namespace Quillotar;

/// <summary>The advertisement that led to this installation; empty when there was none.</summary>
public sealed class InstallRefererData
{
    public string? name;
    public string? medium;
    public string? source;

    public override string ToString() => $"Name: '{name}', medium: '{medium}', source: '{source}'";
}
