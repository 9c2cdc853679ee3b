namespace Quillotar.Tools.Utils;

/// <summary>The device has done something with a kept value.</summary>
public sealed class VexaToolsAsyncData
{
    public const string EVENT_GET = "get", EVENT_SET = "set", EVENT_REMOVE = "remove";

    public string? operation;
    public string? key;
    public string? value;
}
