using Engine;
using Mollips;
using Mollips.Showroom;
using Quillotar;
using static Mollips.AnimalManager;

namespace Bench;

/// <summary>Whether all twelve creatures live on for a whole day in the house with everything unpacked, and what they use there.</summary>
static class HouseLifeBench
{
    const int Seeds = 20;

    const float Hours = 8, Step = 0.1f;

    /// <summary>The share of all the time they play with furniture that no piece may exceed. Who is hungry or tired has no choice.</summary>
    const float MostLoved = 0.25f;

    public static Measurement Life()
    {
        Dictionary<string, int> uses = [];
        for (int seed = 1; seed <= Seeds; seed++)
        {
            if (Live(seed, uses) is not { } complaint) continue;
            Console.WriteLine(complaint);
            return new Measurement($"seed {seed} fails", "all live on", false);
        }

        float sum = uses.Values.Sum();
        foreach ((string piece, int count) in uses.OrderByDescending(static use => use.Value)) Console.WriteLine($"{count / sum,7:P1} {piece}");
        (string most, int times) = uses.MaxBy(static use => use.Value);
        return new Measurement($"{Seeds} seeds, {most} {times / sum:P0} of the time", $"all live on, at most {MostLoved:P0}", times <= MostLoved * sum);
    }

    static string? Live(int seed, Dictionary<string, int> uses)
    {
        FreshGame.Begin(seed);
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetInt("Completed_Tutorial", (int)TutorialManager.TutorialStageProgress.FeedFirstBaby);
        FreshGame.Furnish();
        List<string> keys = [.. CreatureCatalogue.Make().animalDict.Select(static creature => creature.Key)];
        for (int i = 0; i < keys.Count; i++)
        {
            SavedData.SetInt(AnimalPrefix + keys[i], (int)(i % 4 == 3 ? AnimalStage.Kid : AnimalStage.Adult));
        }

        Scenes.Load("House");
        for (int i = 0; i < 10; i++) World.Step(Step);
        LifeWatch watch = new SceneObject("watch").Add<LifeWatch>();
        GrownAnimal[] family = [.. keys.Select(static key => HouseController.Instance!.GetAnimalObject(key)!.Get<GrownAnimal>()!)];
        foreach (GrownAnimal animal in family) watch.Add(animal);
        for (float time = 0; time < Hours * 3600 && watch.Complaint is null; time += Step)
        {
            World.Step(Step);
            LayBottle();
            foreach (GrownAnimal animal in family)
            {
                bool plays = animal.animalAI.currentAction is ObjectOfInterest { objectType: OOI_TYPE.GENERIC };
                if (plays && animal.interactingItem is { } item) uses[item.Name] = uses.GetValueOrDefault(item.Name) + 1;
            }
        }

        return watch.Complaint;
    }

    /// <summary>The child gives a bottle to the kids whenever none is left.</summary>
    static void LayBottle()
    {
        List<Food> foods = HouseController.Instance!.foodItems;
        if (foods.Exists(static food => food != null)) return;
        foods.Clear();
        HouseController.Instance.SpawnFood(new CollectibleData
        {
            type = CollectibleType.Food,
            key = Food.MILK_FOOD_KEY,
            position = new Vector3(Chance.Range(-60f, -40), 0, -4.5f),
            amount = 1,
        });
    }
}
