using Engine;

namespace Mollips;

/// <summary>A kind of creature: its body and its pictures.</summary>
public sealed class AnimalData
{
    public AnimalType type;
    public Sprite? animalSprite, animalBabySprite, eggSprite;

    public enum AnimalType
    {
        Animal,
        Bird,
    }
}
