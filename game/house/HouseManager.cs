using Engine;

namespace Mollips;

/// <summary>Remembers where everybody and everything in the house is, for the next visit.</summary>
public sealed class HouseManager : Component
{
    readonly Dictionary<string, AnimalHouseData> animalHouseData = [];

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
