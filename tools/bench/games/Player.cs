namespace Bench;

/// <summary>Six children: one that only looks on, two that don't look where they press, and three that try.</summary>
enum Player
{
    Idle,
    Random,
    TwoHands,
    Clumsy,
    Middle,
    Good,
}
