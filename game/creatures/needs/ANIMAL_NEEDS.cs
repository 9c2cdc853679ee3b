namespace Mollips;

/// <summary>What a creature needs; 100 is satisfied, 0 most urgent.</summary>
public enum ANIMAL_NEEDS
{
    ENERGY = 0,
    FUN = 1,
    SOCIAL = 2,
    HUNGER = 3,
}
