using Engine;

namespace Mollips;

/// <summary>Knows the things of the house and the boxes that are still closed.</summary>
public sealed class ItemManager : Component
{
    readonly Dictionary<string, HatchableBox> itemBoxes = [], eggBoxes = [];

    public static ItemManager? Instance { get => field == null ? null : field; private set; }

    /// <summary>The things of the house by their tags.</summary>
    public Dictionary<string, ItemBase> activeItemDict { get; } = [];

    public void AddItemReference(ItemBase item)
    {
        if (item.itemTag != "" && activeItemDict.GetValueOrDefault(item.itemTag) != null)
        {
            Log.Warning("HouseItemManagerData - Registering an item reference that already has a valid reference entry.");
        }

        activeItemDict[item.itemTag] = item;
    }

    public void AddItemBox(string itemKey, HatchableBox box) => itemBoxes[itemKey] = box;

    public void AddEggBox(string animalKey, HatchableBox box) => eggBoxes[animalKey] = box;

    public HatchableBox? GetItemBox(string itemKey) => itemBoxes.GetValueOrDefault(itemKey);

    public HatchableBox? GetEggBox(string animalKey) => eggBoxes.GetValueOrDefault(animalKey);

    protected override void Wake() => Instance = this;
}
