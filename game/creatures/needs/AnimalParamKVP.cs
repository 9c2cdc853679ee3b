namespace Mollips;

public sealed class AnimalParamKVP(ANIMAL_PARAMS parameter, int value)
{
    public ANIMAL_PARAMS parameter = parameter;
    public int value = value;
}
