using Engine;
using Quillotar;

namespace Mollips;

/// <summary>Knows the house while one is in it: its creatures, its rooms, and how far it is open.</summary>
public sealed class HouseController : Component
{
    public const float Y_POS_MULTIPLIER_VALUE = 0.36397022f, LIMIT_DRAG_FRONT_Z = -7.75f, LIMIT_DRAG_BACK_Z = 0.95f, LIMIT_BOUNDS_FRONT_Z = -7.75f,
        LIMIT_BOUNDS_BACK_Z = 4.9f;

    public const string FirstAnimalKey = "cat";

    public static string TutorialAnimalKey = FirstAnimalKey;
    public static Vector3 defaultAnimalSpawnPos;

    static int priority = 50;

    public float Y_POS_MULTIPLIER = 0.36397025f;
    public required Template kidAnimalPrefab, adultAnimalPrefab, ItemHintPrefab;
    public required Collider2D activeAreaConfiner;
    public required EmoticonItem sleepEmoticon, hungerEmoticonKid, hungerEmoticonAdult;

    /// <summary>Opens boxes, and what it is made of.</summary>
    public CurrencyItem rewardCurrency = new("reward"), rewardStarCurrency = new("star");

    public Template? eggAnimalPrefab, babyAnimalPrefab, foodItemPrefab;
    public NurseryBed? nurseryBed;
    public BabyFoodMachine? babyFoodMachine;

    /// <summary>All food that lies about or is carried.</summary>
    public readonly List<Food> foodItems = [];
    public readonly List<SlotHint> slotHints = [];

    readonly Dictionary<string, SceneObject> animalList = [];

    public delegate void OnHouseControllerLoadEvent();

    public delegate void OnLoadAnimalEvent(string animalKey, AnimalManager.AnimalStage stage);

    public delegate void OnSpawnAnimalEvent(string animalKey, AnimalManager.AnimalStage stage);

    /// <summary>A creature of the player wants its place in the house.</summary>
    public static event OnLoadAnimalEvent? OnLoadAnimal;

    /// <summary>It has its place.</summary>
    public static event OnSpawnAnimalEvent? OnSpawnAnimal;

    /// <summary>All creatures and things are there.</summary>
    public static event OnHouseControllerLoadEvent? OnHouseControllerLoad;

    public static HouseController? Instance { get => field == null ? null : field; private set; }

    public List<RoomData> rooms { get; } = [];

    /// <summary>Grown creatures that the player holds.</summary>
    public List<GrownAnimal> draggedAnimals { get; } = [];

    public bool isMollipBeingDragged { get; set; }

    public bool isAdultBeingDragged { get; set; }

    public bool isKidBeingDragged { get; set; }

    public bool isAnimalBeingDragged { get; set; }

    public bool isBirdBeingDragged { get; set; }

    public static float GetFloorYFromZStatic(float zPos) => zPos * Y_POS_MULTIPLIER_VALUE;

    public float GetFloorYFromZ(float zPos) => zPos * Y_POS_MULTIPLIER;

    /// <summary>The creature as it stands in the house now.</summary>
    public SceneObject? GetAnimalObject(string animalKey) => animalList.GetValueOrDefault(animalKey) is { } found && found != null ? found : null;

    public void ChangeAnimalObject(string animalKey, SceneObject animalObject, bool destroyExisting)
    {
        if (destroyExisting && GetAnimalObject(animalKey) is { } existing)
        {
            if (existing.Get<BabyAnimal>() is { } baby && nurseryBed?.GetBedSlotByAnimal(baby) is { } slot) nurseryBed.NullSlot(slot);
            existing.Destroy();
        }

        animalList[animalKey] = animalObject;
    }

    /// <summary>Until the first egg has hatched.</summary>
    public static bool IsFirstTimePlaying() => SavedData.GetInt("FirstTimePlaying", 1) == 1;

    /// <summary>Announces every creature that the player owns.</summary>
    public void LoadAnimals()
    {
        foreach (DisplayKVP<AnimalData> entry in AnimalManager.Instance!.Data.animalDict)
        {
            AnimalManager.AnimalStage stage = AnimalManager.Instance.GetAnimalStage(entry.Key);
            if (stage == AnimalManager.AnimalStage.Locked || (entry.Key == FirstAnimalKey && IsFirstTimePlaying())) continue;
            OnLoadAnimal?.Invoke(entry.Key, stage);
            OnSpawnAnimal?.Invoke(entry.Key, stage);
        }
    }

    public Animal SpawnEgg(string animalKey, Vector3 pos) => Spawn(eggAnimalPrefab!, animalKey, "_EGG", pos);

    public Animal SpawnBaby(string animalKey, Vector3 pos) => Spawn(babyAnimalPrefab!, animalKey, "_BABY", pos);

    public Animal SpawnKid(string animalKey, Vector3 pos) => Spawn(kidAnimalPrefab, animalKey, "_KID", pos);

    public Animal SpawnAdult(string animalKey, Vector3 pos)
    {
        Animal adult = Spawn(adultAnimalPrefab, animalKey, "_ADULT", pos);
        HouseManager.Instance?.AddAnimalHouseData(animalKey);
        return adult;
    }

    public CollectibleReward SpawnCollectableReward(Vector3 pos, string currencyName, int amount, bool startInvisible, Vector3 dropForce,
        bool showHintIfNotPickedUp, string id, bool expires, bool dropAnimated)
    {
        SceneObject reward = new("reward");
        reward.Transform.Position = pos;
        return reward.Add<CollectibleReward>();
    }

    /// <summary>Only then do babies ask for milk.</summary>
    public bool IsMilkMachineUnlocked() => ItemManager.Instance is { } items
        && items.activeItemDict.GetValueOrDefault(GlobalConstants.MILK_MACHINE_TAG) is { } machine && machine != null
        && machine.Owner.IsActiveInHierarchy;

    public void TrackAnimalDrag(GrownAnimal animal)
    {
        draggedAnimals.Add(animal);
        isMollipBeingDragged = true;
        if (animal is Adult) isAdultBeingDragged = true;
        else if (animal is Kid) isKidBeingDragged = true;
        if (animal.animalType == AnimalData.AnimalType.Bird) isBirdBeingDragged = true;
        else isAnimalBeingDragged = true;
    }

    public bool DraggedAnimalsWantToSleep()
    {
        foreach (GrownAnimal animal in draggedAnimals)
        {
            if (animal.GetNeedValue(ANIMAL_NEEDS.ENERGY) < 90) return true;
        }

        return false;
    }

    /// <summary>A free mark; whoever shows it keeps it.</summary>
    public SlotHint GetItemHint()
    {
        foreach (SlotHint hint in slotHints)
        {
            if (hint != null && !hint.IsHintActive()) return hint;
        }

        return SpawnNewHint();
    }

    public SlotHint SpawnNewHint()
    {
        SlotHint hint = ItemHintPrefab.Copy(Owner).Get<SlotHint>()!;
        slotHints.Add(hint);
        return hint;
    }

    public void HideHints(Transform targetTransform)
    {
        foreach (SlotHint hint in slotHints)
        {
            if (hint != null && hint.item == targetTransform) hint.HideHint();
        }
    }

    public RoomData? GetRoomDataOfItem(ItemBase item) => rooms.Find(room => room.Spans(item.Transform.Position.X));

    public ItemBox SpawnItemBox(BoxType variant, out SpriteRenderer? renderer)
    {
        SceneObject box = new("box");
        renderer = null;
        return box.Add<ItemBox>();
    }

    public void RecalculateActiveArea() { }

    /// <summary>Whether a creature may walk somewhere. One that somebody drives may go anywhere and sends idlers out of its way.</summary>
    public bool CheckHouseAreaAccessibility(GrownAnimal animal, Vector3 target)
    {
        if (animal.behaviourState == GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Tutorial) return true;
        if (animal.behaviourState == GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual)
        {
            SendIdlersAway(animal, target);
            return true;
        }

        const float Edge = 1;
        Bounds area = activeAreaConfiner.WorldBounds;
        if (target.X <= area.Min.X + Edge || target.X >= area.Max.X - Edge) return false;
        foreach (RoomData room in rooms)
        {
            if (!room.isActive || !room.Spans(target.X)) continue;
            bool isOpen = animal is not Kid || room.GetRoomKey() == "Nursery" || room.GetRoomKey().Contains("LivingRoom");
            return isOpen && !IsSomebodyBusyAt(target);
        }

        return false;
    }

    protected override void Wake()
    {
        Instance = this;
        defaultAnimalSpawnPos = new Vector3(-48.56f, GetFloorYFromZ(-0.812f), -2.22f);
    }

    protected override void Start()
    {
        Bodies.IgnoreLayers(Layers.Animal, Layers.Animal);
        OnHouseControllerLoad?.Invoke();
    }

    static void SendIdlersAway(GrownAnimal animal, Vector3 target)
    {
        if (animal.Get<BoxCollider>() is not { } box) return;
        Bounds room = box.WorldBounds;
        Span<Collider?> found = new Collider?[5];
        int count = Query.Box(room.Centre + target - animal.Transform.Position, room.Size / 2, 1 << Layers.Animal, triggers: true, found);
        foreach (Collider? collider in found[..count])
        {
            if (collider!.Object.Get<GrownAnimal>() is not { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Idle } other) continue;
            if (other != animal && other.behaviourState == GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI) other.GetInterrupted(instant: false, null);
        }
    }

    /// <summary>A creature that the player, a machine or a story drives stands there.</summary>
    static bool IsSomebodyBusyAt(Vector3 target)
    {
        Span<Hit> hits = new Hit[3];
        int count = Query.Ray(target with { Y = 50 }, -Vector3.UnitY, float.PositiveInfinity, 1 << Layers.Animal, triggers: true, hits);
        foreach (Hit hit in hits[..count])
        {
            if (hit.Object.Get<GrownAnimal>() is { behaviourState: GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Manual }) return true;
        }

        return false;
    }

    Animal Spawn(Template template, string animalKey, string suffix, Vector3 pos)
    {
        SceneObject creature = template.Copy();
        ChangeAnimalObject(animalKey, creature, destroyExisting: true);
        creature.Name = animalKey + suffix;
        creature.Transform.Position = pos;
        if (creature.Get<WalkAgent>() is { } agent)
        {
            agent.AvoidancePriority = priority++;
            agent.Enabled = false;
        }

        if (creature.Get<HoldObjectController>() is { } hands) hands.animalKey = animalKey;
        Animal animal = creature.Get<Animal>()!;
        animal.Init(animalKey);
        return animal;
    }
}
