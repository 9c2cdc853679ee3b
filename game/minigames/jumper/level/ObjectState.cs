namespace Mollips.JumperV3;

/// <summary>Whether something is in the picture or waits to be used again.</summary>
public enum ObjectState
{
    Active,
    Inactive,
}
