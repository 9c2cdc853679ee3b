using Quillotar;

namespace Mollips;

/// <summary>The one record of which creatures the player owns, in which order they came, and how far each has grown.</summary>
public sealed class AnimalManager : Component
{
    /// <summary>Its egg comes with the first play.</summary>
    public const string FirstAnimalKey = "cat";

    public const string AnimalPrefix = "Unlocked_Animal_", AnimalNumberPrefix = "Animal_", AnimalNumberSuffix = "_Unlocked";

    const int hungrySoundLimit = 3;

    public required AnimalManagerData data;
    public AnimalParameters animalParameters = new();

    readonly List<string> unlockedAnimals = [];

    /// <summary>Who is calling for food right now, by its sound.</summary>
    readonly List<SoundObject> hungryAnimals = [];

    public delegate void OnAnimalManagerLoadEvent();

    public delegate void OnLoadAnimalEvent(string animalKey, AnimalStage stage);

    public delegate void OnUnlockAnimalEvent(string animalKey);

    public delegate void OnAnimalStateChangeEvent(string animalKey, AnimalStage stage);

    public static event OnAnimalManagerLoadEvent? OnAnimalManagerLoad;

    public static event OnLoadAnimalEvent? OnLoadAnimal;

    public static event OnUnlockAnimalEvent? OnUnlockAnimal;

    public static event OnAnimalStateChangeEvent? OnAnimalStateChanged;

    /// <summary>Saved as its number.</summary>
    public enum AnimalStage
    {
        Locked = 0,
        Egg = 1,
        Baby = 2,
        Kid = 3,
        Adult = 4,
    }

    public static AnimalManager? Instance { get => field.Living(); private set; }

    public AnimalManagerData Data => data;

    /// <summary>A spoilt number counts as the stage that is nearest to it.</summary>
    public AnimalStage GetAnimalStage(string animalKey) =>
        (AnimalStage)Math.Clamp(SavedData.ReadInt(AnimalPrefix + animalKey), (int)AnimalStage.Locked, (int)AnimalStage.Adult);

    public void SetAnimalStage(string animalKey, AnimalStage stage)
    {
        if (stage == GetAnimalStage(animalKey)) return;
        if (stage == AnimalStage.Locked) unlockedAnimals.Remove(animalKey);
        SaveStage(animalKey, stage);
        OnAnimalStateChanged?.Invoke(animalKey, stage);
    }

    /// <summary>Makes a creature the player's own; the first creature of the game always comes first.</summary>
    public void UnlockAnimal(string animalKey, AnimalStage stage)
    {
        if (animalKey != FirstAnimalKey && IsAnimalLocked(FirstAnimalKey))
        {
            UnlockAnimal(FirstAnimalKey, AnimalStage.Egg);
        }

        if (IsAnimalLocked(animalKey))
        {
            SaveStage(animalKey, stage);
            Number(animalKey);
        }
        else if (GetAnimalStage(animalKey) != AnimalStage.Egg)
        {
            Log.Warning($"\"{animalKey}\" is unlocked already.");
            return;
        }

        // Also for an egg that is owned already: a first play that was broken off lays it again this way.
        OnUnlockAnimal?.Invoke(animalKey);
    }

    /// <summary>Puts a creature at any stage, for tries of stories and for the developers' tools.</summary>
    public void FakeUnlockAnimal(string animalKey, AnimalStage stage)
    {
        if (IsAnimalLocked(animalKey)) Number(animalKey);
        SaveStage(animalKey, stage);
        OnAnimalStateChanged?.Invoke(animalKey, stage);
    }

    public bool IsAnimalLocked(string animalKey) => !unlockedAnimals.Contains(animalKey);

    public int GetUnlockedAnimalCount() => unlockedAnimals.Count;

    /// <summary>The live list, in the order of unlocking.</summary>
    public List<string> GetUnlockedAnimals() => unlockedAnimals;

    public List<string> GetAllAnimalsOfStage(AnimalStage stage) =>
        [.. data.animalDict.Select(entry => entry.Key).Where(key => GetAnimalStage(key) == stage)];

    public int AnimalCountOfStage(AnimalStage stage) => stage == AnimalStage.Locked
        ? data.Keys.Length - 1 - unlockedAnimals.Count
        : unlockedAnimals.Count(key => GetAnimalStage(key) == stage);

    /// <summary>Its number in the order of unlocking: 1 for the first, 0 when it never was unlocked.</summary>
    public int GetAnimalNumber(string animalKey) =>
        animalKey == FirstAnimalKey ? 1 : SavedData.ReadInt(AnimalNumberPrefix + animalKey + AnimalNumberSuffix);

    public AnimalData.AnimalType GetAnimalType(string animalKey) => data.GetValue(animalKey).type;

    /// <summary>What the creature wears at its present stage.</summary>
    public string GetFullSkinName(string animalKey)
    {
        if (GetAnimalStage(animalKey) == AnimalStage.Egg) return GetSkinName(animalKey);
        string folder = GetAnimalType(animalKey) == AnimalData.AnimalType.Bird ? "birds/" : "animals/";
        return folder + GetSkinName(animalKey);
    }

    /// <summary>Lets a baby call for food, unless three are calling already.</summary>
    public void TryToPlayHungrySound(Component baby, SoundItem[] sfx)
    {
        hungryAnimals.RemoveAll(static sound => sound == null);
        if (hungryAnimals.Count < hungrySoundLimit && SoundManager.PlayRandom(baby.Transform, sfx) is { } sound) hungryAnimals.Add(sound);
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        LoadAnimals();
        OnAnimalManagerLoad?.Invoke();
    }

    /// <summary>Counts a creature as the player's own for this run; nothing is saved.</summary>
    void AddAnimalToUnlockedList(string animalKey)
    {
        if (IsAnimalLocked(animalKey)) unlockedAnimals.Add(animalKey);
    }

    void SetAnimalNumber(string animalKey, int number) =>
        SavedData.SetInt(AnimalNumberPrefix + animalKey + AnimalNumberSuffix, number);

    /// <summary>The same without the folder of its kind.</summary>
    string GetSkinName(string animalKey) => GetAnimalStage(animalKey) switch
    {
        AnimalStage.Egg => $"eggs/{animalKey} egg",
        AnimalStage.Baby or AnimalStage.Kid => $"{animalKey} baby",
        AnimalStage.Adult => animalKey,
        _ => "",
    };

    void LoadAnimals()
    {
        foreach (DisplayKVP<AnimalData> entry in data.animalDict)
        {
            // The test also opens the store when nobody has yet.
            if (!SavedData.HasKey(AnimalPrefix + entry.Key) || GetAnimalStage(entry.Key) == AnimalStage.Locked) continue;
            if (SavedData.ReadInt(AnimalNumberPrefix + entry.Key + AnimalNumberSuffix) == 0)
            {
                SetAnimalNumber(entry.Key, unlockedAnimals.Count + 1);
            }

            unlockedAnimals.Add(entry.Key);
            OnLoadAnimal?.Invoke(entry.Key, GetAnimalStage(entry.Key));
        }
    }

    /// <summary>Gives it the next number, and to the player.</summary>
    void Number(string animalKey)
    {
        SetAnimalNumber(animalKey, unlockedAnimals.Count + 1);
        AddAnimalToUnlockedList(animalKey);
    }

    static void SaveStage(string animalKey, AnimalStage stage) => SavedData.SetInt(AnimalPrefix + animalKey, (int)stage);
}
