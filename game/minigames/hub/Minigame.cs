namespace Mollips;

/// <summary>The games behind the doors of the house. The numbers are places in the saved list.</summary>
public enum Minigame
{
    PetsRacing,
    Drawing,
    HatDecoration,
    Golf,
    Jumper,
    Constructor,
}
