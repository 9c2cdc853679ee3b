namespace Mollips;

/// <summary>The needs and the character of one creature. Needs are kept between 0 and 100 here, and only here.</summary>
public sealed class AnimalParams
{
    public List<AnimalNeedKVP> needs = [];

    List<AnimalParamKVP> parameters = [];

    /// <summary>New lists with every need at 50 and every parameter in its middle.</summary>
    public void Init()
    {
        needs = FreshNeeds();
        parameters = [.. Enum.GetValues<ANIMAL_PARAMS>().Select(parameter => new AnimalParamKVP(parameter, 3))];
    }

    public int GetNeedValue(ANIMAL_NEEDS type)
    {
        foreach (AnimalNeedKVP entry in needs)
        {
            if (entry.need == type) return entry.value;
        }

        Log.Error("AnimalParams - Tried to access a need value of nonexisting type");
        return -1;
    }

    public void SetNeedValue(ANIMAL_NEEDS type, int amount)
    {
        foreach (AnimalNeedKVP entry in needs)
        {
            if (entry.need == type) entry.value = Math.Clamp(amount, 0, 100);
        }
    }

    public void ChangeNeedValue(ANIMAL_NEEDS type, int amount)
    {
        foreach (AnimalNeedKVP entry in needs)
        {
            if (entry.need == type) entry.value = Math.Clamp(entry.value + amount, 0, 100);
        }
    }

    /// <summary>Lowers all needs alike.</summary>
    public void SubtractNeedAmount(int amount)
    {
        foreach (AnimalNeedKVP entry in needs) ChangeNeedValue(entry.need, -amount);
    }

    public int GetParamValue(ANIMAL_PARAMS type)
    {
        foreach (AnimalParamKVP entry in parameters)
        {
            if (entry.parameter == type) return entry.value;
        }

        Log.Error("AnimalParams - Tried to access a parameter value of nonexisting type");
        return -1;
    }

    public static List<AnimalNeedKVP> FreshNeeds() => [.. Enum.GetValues<ANIMAL_NEEDS>().Select(need => new AnimalNeedKVP(need, 50))];
}
