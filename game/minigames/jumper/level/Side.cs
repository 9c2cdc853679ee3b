namespace Mollips.JumperV3;

public enum Side
{
    Left,
    Right,
}
