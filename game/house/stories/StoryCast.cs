using System.Globalization;
using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>Finds the creatures, things and pictures that the variables of a story name.</summary>
/// <param name="requiredAnimals">Those without whom the story cannot be played.</param>
/// <param name="thingHolder">Holds the things of the house that stories use.</param>
/// <param name="isTest">Whoever is missing is made.</param>
sealed class StoryCast(List<string> requiredAnimals, Transform? thingHolder, bool isTest)
{
    /// <summary>Stands for a creature that may be anybody.</summary>
    public const string Any = "any";

    readonly List<string> addedAnimals = [];

    /// <summary>Babies take part only while they lie in the nursery bed.</summary>
    public static bool IsInBed(string babyKey) => HouseController.Instance?.nurseryBed is { } bed
        && bed.bedSlots.Exists(slot => slot.activeBabyAnimal is { } baby && baby.GetAnimalKey() == babyKey);

    /// <returns>Whether there was something for each of them.</returns>
    public bool SetVariables(Graph graph)
    {
        bool isComplete = true;
        foreach (string variable in graph.Declared)
        {
            string name = variable.ToLowerInvariant();
            object? value = name switch
            {
                _ when name.Contains("animal") => TryGetAnimalByName(name.Replace("animal ", "")),
                _ when name.Contains("prefab") => ResourcesHelper.GetStoryProp(name),
                _ when name.Contains("sprite") => Resources.Sprite(name.Replace(" sprite", "")),
                _ => FindInHouse(name),
            };
            graph.Set(variable, value);
            if (value is not null) continue;
            Log.Warning($"There is no \"{variable}\" for the story.");
            isComplete = false;
        }

        return isComplete;
    }

    /// <returns>Empty when nobody of this stage is free.</returns>
    static string GetRandomAnimalOfStage(HashSet<string> taken, AnimalStage stage)
    {
        List<string> free = AnimalManager.Instance!.GetAllAnimalsOfStage(stage)
            .FindAll(key => !taken.Contains(key) && (stage != AnimalStage.Baby || IsInBed(key)));
        return free.Count == 0 ? "" : Chance.Pick(free);
    }

    static Animal? MakeForTest(string key, AnimalStage stage)
    {
        if (stage == AnimalStage.Egg)
        {
            AnimalManager.Instance!.UnlockAnimal(key, AnimalStage.Egg);
            return HouseController.Instance?.GetAnimalObject(key)?.Get<Animal>();
        }

        AnimalManager.Instance!.FakeUnlockAnimal(key, stage);
        return HouseController.Instance?.SpawnAnimal(key, stage, new Vector3(14.83f, -0.47f, -2.22f));
    }

    object? FindInHouse(string name)
    {
        SceneObject? found = thingHolder?.Owner.Child("ST_" + name);
        return name.Contains("gameobject") ? found : found?.Transform;
    }

    /// <param name="animalNameAndStage">"cat 4", or "any 3".</param>
    Animal? TryGetAnimalByName(string animalNameAndStage)
    {
        string[] parts = animalNameAndStage.Split(' ');
        string key = parts[0].Replace('_', ' ');
        AnimalStage stage = (AnimalStage)int.Parse(parts[1], CultureInfo.InvariantCulture);
        HashSet<string> pool = [.. addedAnimals, .. requiredAnimals];
        bool isRequired = requiredAnimals.Contains(key);
        AnimalManager creatures = AnimalManager.Instance!;
        if (isTest)
        {
            if (!isRequired) key = GetRandomAnimalOfStage(pool, stage);

            // Somebody new comes into the house; when nobody is missing there, somebody changes their age.
            for (AnimalStage other = AnimalStage.Locked; key == "" && other <= AnimalStage.Adult; other++)
            {
                key = GetRandomAnimalOfStage(pool, other);
            }
        }
        else
        {
            bool isFree = key != Any && (isRequired || !pool.Contains(key));
            if (isRequired && creatures.GetAnimalStage(key) != stage) return null;
            if (!isFree || creatures.GetAnimalStage(key) != stage) key = GetRandomAnimalOfStage(pool, stage);
        }

        if (key == "") return null;
        addedAnimals.Add(key);
        if (isTest && creatures.GetAnimalStage(key) != stage) return MakeForTest(key, stage);
        return HouseController.Instance?.GetAnimalObject(key)?.Get<Animal>();
    }
}
