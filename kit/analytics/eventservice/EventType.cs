namespace Quillotar.VexaPulsePackage;

public enum EventType
{
    /// <summary>The kit sends it by itself.</summary>
    defaultEvent = 0,

    /// <summary>The game sends it.</summary>
    customEvent = 1,
}
