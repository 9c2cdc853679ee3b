using Engine;

namespace Mollips;

/// <summary>Remembers where everybody and everything in the house is, for the next visit.</summary>
public sealed class HouseManager : Component
{
    readonly Dictionary<string, AnimalHouseData> animalHouseData = [];
    readonly List<CollectibleData> collectablesData = [];

    public static HouseManager? Instance { get => field == null ? null : field; private set; }

    /// <summary>Records where a grown creature stands. Its needs are shared, so they stay up to date by themselves.</summary>
    public void AddAnimalHouseData(string animalKey)
    {
        if (HouseController.Instance?.GetAnimalObject(animalKey)?.Get<GrownAnimal>() is not { } animal) return;
        if (!animalHouseData.TryGetValue(animalKey, out AnimalHouseData? data)) animalHouseData[animalKey] = data = new AnimalHouseData();
        Vector3 place = animal.Transform.Position;
        data.position = new Vector2(place.X, place.Z);
        data.savedNeeds = animal.GetAnimalParams().needs;
    }

    /// <summary>The same for an egg or a baby.</summary>
    public void AddBabyAnimalHouseData(string animalKey)
    {
        if (HouseController.Instance?.GetAnimalObject(animalKey)?.Get<BabyAnimal>() is not { } animal) return;
        if (!animalHouseData.TryGetValue(animalKey, out AnimalHouseData? data)) animalHouseData[animalKey] = data = new AnimalHouseData();
        Vector3 place = animal.Transform.Position;
        data.position = new Vector2(place.X, place.Z);
        data.savedNeeds = animal.GetAnimalParams().needs;
    }

    /// <summary>Something new lies on the floor.</summary>
    public void AddCollectable(ICollectable collectable)
    {
        if (!collectablesData.Contains(collectable.GetData())) collectablesData.Add(collectable.GetData());
    }

    /// <summary>It does not lie there any more.</summary>
    public void RemoveCollectable(ICollectable collectable, bool tryUpdate)
    {
        collectablesData.Remove(collectable.GetData());
        if (collectable is Food food) HouseController.Instance?.foodItems.Remove(food);
    }

    public void SaveCollectableItems() { }

    public AnimalHouseData? GetAnimalHouseData(string animalKey) => animalHouseData.GetValueOrDefault(animalKey);

    protected override void Wake()
    {
        if (Instance != null)
        {
            Owner.Destroy();
            return;
        }

        Instance = this;
        Owner.KeepAcrossScenes();
    }
}
