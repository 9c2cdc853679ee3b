namespace Mollips;

public enum BoxType
{
    Square = 0,
    Tall = 1,
    Wide = 2,
}
