namespace Mollips;

/// <summary>A trait and how much a creature has of it.</summary>
public sealed class AnimalParamKVP(ANIMAL_PARAMS parameter, int value)
{
    public ANIMAL_PARAMS parameter = parameter;
    public int value = value;
}
