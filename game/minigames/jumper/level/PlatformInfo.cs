namespace Mollips.JumperV3;

/// <summary>What a cell remembers of its leaf while that is out of view.</summary>
public sealed class PlatformInfo
{
    /// <summary>Nothing lies on it.</summary>
    public const int NoItem = -1;

    public PlatformType type;

    /// <summary>Number of the picture that a breaking leaf has reached; 0 is whole.</summary>
    public int platformBreakState;

    /// <summary>Seconds for which it has been breaking.</summary>
    public float breakTime;

    /// <summary>The <see cref="PlatformItemType"/> that lies on it, or <see cref="NoItem"/>.</summary>
    public int savedPlatformItem = NoItem;
}
