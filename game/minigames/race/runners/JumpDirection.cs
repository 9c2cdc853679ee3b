namespace Mollips.PetsRacing;

/// <summary>Where a runner leaps: to the lane above or below.</summary>
public enum JumpDirection
{
    UP,
    DOWN,
    NONE,
}
