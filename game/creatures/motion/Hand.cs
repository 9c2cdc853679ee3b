namespace Mollips;

public enum Hand
{
    Right = 0,
    Left = 1,
}
