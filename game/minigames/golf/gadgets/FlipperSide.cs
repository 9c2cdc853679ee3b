namespace Mollips.Golf;

/// <summary>Where the hub of a flipper is.</summary>
public enum FlipperSide
{
    Right,
    Left,
}
