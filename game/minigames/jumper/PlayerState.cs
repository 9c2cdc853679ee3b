namespace Mollips.JumperV3;

public enum PlayerState
{
    /// <summary>On the ground.</summary>
    StandingStart,
    Standing,
    Jumping,
    Falling,
    FlyingUp,
}
