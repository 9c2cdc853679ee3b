namespace Mollips.JumperV3;

/// <summary>The movements of a leaf; its animator has a trigger for each.</summary>
public enum PlatformAction
{
    JumpOn,
    JumpOff,
    Regenerate,
    Break,
}
