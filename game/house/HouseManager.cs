using Quillotar;

namespace Mollips;

/// <summary>Remembers where everybody and everything in the house is, for the next visit and the next day.</summary>
public sealed class HouseManager : Component
{
    const string AnimalString = "Animal_House_Data", collectableString = "GroundCollectables";

    readonly Dictionary<string, AnimalHouseData> animalsData = [];

    /// <summary>One record for each thing on the floor, in the order in which they came.</summary>
    readonly List<CollectibleData> collectablesData = [];

    public static HouseManager? Instance { get => field.Living(); private set; }

    public AnimalHouseData? GetAnimalHouseData(string animalKey) => animalsData.GetValueOrDefault(animalKey);

    /// <summary>Records where a grown creature stands. Its needs are shared, so they stay up to date by themselves.</summary>
    public void AddAnimalHouseData(string animalKey)
    {
        if (HouseController.Instance?.GetAnimalObject(animalKey)?.Get<GrownAnimal>() is { } animal)
        {
            Record(animalKey, animal, animal.GetAnimalParams());
        }
    }

    /// <summary>The same for a creature in the nursery.</summary>
    public void AddBabyAnimalHouseData(string animalKey)
    {
        if (HouseController.Instance?.GetAnimalObject(animalKey)?.Get<Baby>() is { } baby) Record(animalKey, baby, baby.GetAnimalParams());
    }

    public List<CollectibleData> GetCollectablesData() => collectablesData;

    public void AddCollectable(ICollectable collectable)
    {
        if (!collectablesData.Contains(collectable.GetData())) collectablesData.Add(collectable.GetData());
    }

    /// <summary>A thing has gone from the floor. Whoever took it saves.</summary>
    public void RemoveCollectable(ICollectable collectable, bool tryUpdate)
    {
        Forget(collectable);
        HouseController? house = HouseController.Instance;
        if (tryUpdate) house?.UpdateCollectablesData();
        house?.CheckForIntroCurrency();
    }

    public void SaveCollectableItems()
    {
        if (HouseController.Instance is not { } house) return;
        house.UpdateCollectablesData();
        WriteCollectables();
    }

    /// <summary>Drops it from all lists. Nobody hears of it, so that the tutorial does not take it for picked up.</summary>
    internal void Forget(ICollectable collectable)
    {
        collectablesData.Remove(collectable.GetData());
        if (HouseController.Instance is not { } house) return;
        if (collectable is CollectibleReward reward) house.DeleteCollectable(reward);
        else if (collectable is Food food) house.foodItems.Remove(food);
    }

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        LoadAnimalsData();
        LoadCollectableItems();
        SavedData.Saving += WriteCollectables;
        SavedData.Saving += SaveAnimalsData;
        GameManager.OnHouseLeft += SaveAnimalsData;
        GameManager.OnBroughtIntoView += PlaceInFront;
    }

    protected override void OnPause(bool paused)
    {
        if (!paused) return;
        SaveCollectableItems();
        SavedData.Save();
    }

    protected override void OnDestroyed()
    {
        if (Instance != this) return;
        SavedData.Saving -= WriteCollectables;
        SavedData.Saving -= SaveAnimalsData;
        GameManager.OnHouseLeft -= SaveAnimalsData;
        GameManager.OnBroughtIntoView -= PlaceInFront;
        SaveAnimalsData();
    }

    static Vector2 PlaceOf(Animal animal) => new(animal.Transform.Position.X, animal.Transform.Position.Z);

    void SaveAnimalsData()
    {
        foreach ((string animalKey, AnimalHouseData data) in animalsData)
        {
            if (HouseController.Instance?.GetAnimalObject(animalKey)?.Get<GrownAnimal>() is { } animal) data.position = PlaceOf(animal);
        }

        SavedData.SetString(AnimalString, string.Join('|', animalsData.Select(static record => record.Value.Write(record.Key))));
    }

    void PlaceInFront(string animalKey, float x)
    {
        const float Front = -5.2f;
        GetAnimalHouseData(animalKey)?.position = new Vector2(x, Front);
    }

    /// <summary>What is still in the air or in the player's hand is there already: it has left where it came from.</summary>
    void WriteCollectables() =>
        SavedData.SetString(collectableString, string.Join('|', collectablesData.Select(static data => data.Write())));

    void LoadAnimalsData()
    {
        foreach (string entry in SavedData.GetString(AnimalString)?.Split('|') ?? [])
        {
            if (AnimalHouseData.TryRead(entry, out string key, out AnimalHouseData data)) animalsData[key] = data;
        }
    }

    void LoadCollectableItems()
    {
        foreach (string entry in SavedData.GetString(collectableString)?.Split('|', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (CollectibleData.TryRead(entry, out CollectibleData data)) collectablesData.Add(data);
            else Log.Warning($"A thing on the floor can't be read and is left out: \"{entry}\"");
        }
    }

    void Record(string animalKey, Animal animal, AnimalParams animalParams)
    {
        if (!animalsData.TryGetValue(animalKey, out AnimalHouseData? data)) animalsData[animalKey] = data = new AnimalHouseData();
        data.position = PlaceOf(animal);
        data.savedNeeds = animalParams.needs;
    }
}
