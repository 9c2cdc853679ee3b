using static Mollips.AnimalData;

namespace Mollips;

/// <summary>The creatures of the game. A further one takes an entry here and its drawings; the first one is the first egg.</summary>
public static class CreatureCatalogue
{
    public static AnimalManagerData Make() => new()
    {
        animalDict =
        [
            Entry("cat", AnimalType.Animal),
            Entry("bunny", AnimalType.Animal),
            Entry("owl", AnimalType.Bird),
            Entry("dragon", AnimalType.Animal),
            Entry("dog", AnimalType.Animal),
            Entry("bear", AnimalType.Animal),
            Entry("fox", AnimalType.Animal),
            Entry("hamster", AnimalType.Animal),
            Entry("mouse", AnimalType.Animal),
            Entry("frog", AnimalType.Animal),
            Entry("penguin", AnimalType.Bird),
            Entry("chick", AnimalType.Bird),
        ],
    };

    static DisplayKVP<AnimalData> Entry(string key, AnimalType type)
    {
        string body = $"creatures/{(type == AnimalType.Bird ? "birds/" : "")}{key}";
        AnimalData creature = new()
        {
            type = type,
            animalSprite = Resources.Sprite($"{body}-adult/portrait"),
            animalBabySprite = Resources.Sprite($"{body}-kid/portrait"),
            eggSprite = Resources.Sprite($"creatures/{key}-egg/portrait"),
            currency = new CurrencyItem(Currencies.Token),
            amount = 1,
            animalParams = [.. Enum.GetValues<ANIMAL_PARAMS>().Select(parameter => new AnimalParamKVP(parameter, 3))],
        };
        return new DisplayKVP<AnimalData>(key, creature);
    }
}
