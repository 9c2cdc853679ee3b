namespace Mollips;

/// <summary>A need and its value, or what an action adds to it.</summary>
public sealed class AnimalNeedKVP(ANIMAL_NEEDS need, int value)
{
    public ANIMAL_NEEDS need = need;
    public int value = value;
}
