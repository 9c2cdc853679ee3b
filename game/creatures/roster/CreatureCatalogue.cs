using static Mollips.AnimalData;

namespace Mollips;

/// <summary>The creatures of the game. The first one is the first egg; a new one comes last, as stickers are saved by their place here.</summary>
public static class CreatureCatalogue
{
    public static AnimalManagerData Make() => new()
    {
        animalDict =
        [
            Entry("cat", AnimalType.Animal, speed: 3),
            Entry("bunny", AnimalType.Animal, speed: 5),
            Entry("owl", AnimalType.Bird, speed: 2),
            Entry("dragon", AnimalType.Animal, speed: 3),
            Entry("dog", AnimalType.Animal, speed: 4),
            Entry("bear", AnimalType.Animal, speed: 1),
            Entry("fox", AnimalType.Animal, speed: 5),
            Entry("hamster", AnimalType.Animal, speed: 2),
            Entry("mouse", AnimalType.Animal, speed: 4),
            Entry("frog", AnimalType.Animal, speed: 3),
            Entry("penguin", AnimalType.Bird, speed: 1),
            Entry("chick", AnimalType.Bird, speed: 2),
        ],
    };

    /// <param name="speed">From 1 to 5: how fast it runs in the race.</param>
    static DisplayKVP<AnimalData> Entry(string key, AnimalType type, int speed)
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
            animalParams = [new AnimalParamKVP(ANIMAL_PARAMS.SLOW_FAST, speed)],
        };
        return new DisplayKVP<AnimalData>(key, creature);
    }
}
