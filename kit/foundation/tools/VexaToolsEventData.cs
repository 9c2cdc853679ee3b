namespace Quillotar.Tools.Utils;

/// <summary>Something that the device has to say.</summary>
public sealed class VexaToolsEventData
{
    public string? key;
    public string? value;
}
