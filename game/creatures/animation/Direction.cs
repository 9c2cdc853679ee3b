namespace Mollips;

/// <summary>Which way a creature faces, or on which side it lies; neutral is towards the player.</summary>
public enum Direction
{
    Right = 0,
    Left = 1,
    Neutral = 2,
}
