namespace Mollips;

/// <summary>What a creature is like; 3 is the middle.</summary>
public enum ANIMAL_PARAMS
{
    LAZY_ACTIVE = 0,
    SLOW_FAST = 1,
    SHORTTEMPER_CALM = 2,
    SOLITARY_SOCIAL = 3,
}
