using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>Knows all heads in the house that a dragged hat can be dropped on: those of the adults.</summary>
public sealed class HouseHatsController : Component
{
    public readonly List<HatController> hatControllers = [];

    static readonly SoundItem putOnSound = Sounds.Effect("ui_place");

    public static HouseHatsController? Instance { get => field.Living(); private set; }

    public bool isDragged { get; private set; }

    IEnumerable<HatController> Heads => hatControllers.Where(static head => head != null);

    /// <summary>The head next to a point, whatever their depths.</summary>
    public HatController? CheckIfOverAnimal(Vector3 worldPos, float distance) => Heads.FirstOrDefault(head =>
        head.IsSeen && Vector2.Distance(head.GetPosition().XY(), worldPos.XY()) <= distance);

    /// <summary>
    /// The head that a hat would land on: the one right under it or under the finger, which holds it from below, before one beside it.
    /// </summary>
    public HatController? FindHead(Vector3 hat)
    {
        const float Near = 0.6f, Far = 1.5f;
        Vector3 finger = hat - new Vector3(0, MovingUIInventoryItem.fingerOffset * Camera.Main!.View.Size.Y, 0);
        return CheckIfOverAnimal(hat, Near) ?? CheckIfOverAnimal(finger, Near) ?? CheckIfOverAnimal(hat, Far);
    }

    /// <summary>Whoever gets a hat is glad of it.</summary>
    public void SetHat(HatController controller, CraftedHat hat)
    {
        const float InFront = 0.3f;
        controller.SetHat(hat);
        SoundManager.Play(controller.Transform, putOnSound);
        Effects.Joy.Copy(controller.GetPosition() with { Z = controller.Transform.Position.Z - InFront }).Destroy(after: 2);
        controller.Get<GrownAnimal>()?.Answer();
    }

    /// <summary>Called as long as fingers carry hats: everybody waits for one.</summary>
    public void Await(List<Vector3> hats)
    {
        foreach (HatController head in Heads)
        {
            int next = hats.FindIndex(hat => FindHead(hat) == head);
            head.Await(hats[Math.Max(next, 0)], isNext: next >= 0);
        }
    }

    /// <summary>Marks all heads while the item is a hat.</summary>
    public void OnItemDragStart(InventoryItemData item)
    {
        if (item.itemType != ItemType.Hat) return;
        isDragged = true;

        // Somebody may have grown up since the house opened.
        FindHeads();
        foreach (HatController head in Heads.Where(static head => head.IsSeen)) head.OnDragStart();
    }

    public void OnItemDragEnd(InventoryItemData item)
    {
        if (item.itemType != ItemType.Hat) return;
        isDragged = false;
        foreach (HatController head in Heads) head.OnDragEnd();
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
