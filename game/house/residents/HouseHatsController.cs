using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>Knows all heads in the house that a dragged hat can be dropped on: those of the adults who lived here when it opened.</summary>
public sealed class HouseHatsController : Component
{
    readonly List<HatController> hatControllers = [];

    public static HouseHatsController? Instance { get => field == null ? null : field; private set; }

    public bool isDragged { get; private set; }

    /// <summary>The head next to a point, whatever their depths.</summary>
    public HatController? CheckIfOverAnimal(Vector3 worldPos, float distance) =>
        hatControllers.Find(head => head != null && Vector2.Distance(head.GetPosition().XY(), worldPos.XY()) <= distance);

    /// <summary>Marks all heads while the item is a hat.</summary>
    public void OnItemDragStart(InventoryItemData item)
    {
        if (item.itemType != ItemType.Hat) return;
        isDragged = true;
        foreach (HatController head in hatControllers.Where(static head => head != null)) head.OnDragStart();
    }

    public void OnItemDragEnd(InventoryItemData item)
    {
        if (item.itemType != ItemType.Hat) return;
        isDragged = false;
        foreach (HatController head in hatControllers.Where(static head => head != null)) head.OnDragEnd();
    }

    protected override void Wake()
    {
        if (Instance is not null) return;
        Instance = this;
        HouseController.OnHouseControllerLoad += FindHeads;
    }

    protected override void OnDestroyed() => HouseController.OnHouseControllerLoad -= FindHeads;

    /// <returns>Whether it is a new head.</returns>
    bool TryAddHatToList(string animalKey, AnimalStage stage)
    {
        if (stage != AnimalStage.Adult) return false;
        if (HouseController.Instance?.GetAnimalObject(animalKey)?.Get<HatController>() is not { } head) return false;
        if (hatControllers.Contains(head)) return false;
        hatControllers.Add(head);
        return true;
    }

    void FindHeads()
    {
        foreach (string key in AnimalManager.Instance!.Data.animalDict.Select(static animal => animal.Key))
        {
            TryAddHatToList(key, AnimalManager.Instance.GetAnimalStage(key));
        }
    }
}
