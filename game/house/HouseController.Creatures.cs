using static Mollips.AnimalManager;

namespace Mollips;

/// <content>Lets the creatures in, and knows who is where and who is held.</content>
public sealed partial class HouseController
{
    /// <summary>Every new creature makes way for those before it. This counts on over all visits.</summary>
    internal static int priority = 50;

    readonly Dictionary<string, SceneObject> animalList = [];

    /// <summary>Grown creatures that the player holds.</summary>
    public List<GrownAnimal> draggedAnimals { get; } = [];

    public bool isMollipBeingDragged { get; set; }

    public bool isAdultBeingDragged { get; set; }

    public bool isKidBeingDragged { get; set; }

    public bool isAnimalBeingDragged { get; set; }

    public bool isBirdBeingDragged { get; set; }

    /// <summary>Marks for the free places of furniture, used over and over.</summary>
    public List<SlotHint> slotHints { get; } = [];

    /// <summary>The creature as it stands in the house now.</summary>
    public SceneObject? GetAnimalObject(string animalKey) =>
        animalList.GetValueOrDefault(animalKey) is { } found && found != null ? found : null;

    /// <summary>Puts a creature of any stage into the house; eggs and babies go to the nursery.</summary>
    public Animal? SpawnAnimal(string name, AnimalStage stage, Vector3 vector3)
    {
        RemoveAnimal(name);
        return stage switch
        {
            AnimalStage.Egg or AnimalStage.Baby => nurseryBed?.AddToSlotSpawnDebug(name, true),
            AnimalStage.Kid => SpawnKid(name, vector3),
            AnimalStage.Adult => SpawnAdult(name, vector3),
            _ => null,
        };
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

    /// <summary>Takes a creature out of the house, whatever it does.</summary>
    public void RemoveAnimal(string animalKey)
    {
        // The bed or toy that it uses must not wait for its return.
        GetAnimalObject(animalKey)?.Get<GrownAnimal>()?.GetInterrupted(instant: true, null);
        RemoveBody(animalKey);
        animalList.Remove(animalKey);
        nurseryBed?.UpdateSlotInfo();
    }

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

    /// <summary>The player looks at a baby that asks for milk.</summary>
    public bool IsBabyAsking()
    {
        foreach (SceneObject animal in animalList.Values)
        {
            if (animal.Get<Baby>() is { state: BabyAnimal.State.AskingForFood } && IsInSight(animal.Transform.Position.X)) return true;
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

    public void HideHints(Transform targetTransform)
    {
        foreach (SlotHint hint in slotHints)
        {
            if (hint != null && hint.item == targetTransform) hint.HideHint();
        }
    }

    /// <summary>The nearest thing of exactly this class.</summary>
    public ItemBase? GetItemAtPos(Vector3 pos, Type desiredType) => ItemManager.Instance?.activeItemDict.Values
        .Where(item => item != null && item.GetType() == desiredType)
        .MinBy(item => Vector3.DistanceSquared(item.Transform.Position, pos));

    /// <summary>What creatures can use next to a point, if there is anything.</summary>
    public ObjectOfInterest? GetClosestObjectOfInterest(Vector3 targetPos)
    {
        const float Radius = 1.25f;
        List<Collider2D> found = [];
        Query2D.Box(targetPos.XY(), new Vector2(2 * Radius), Layers.DefaultMask, found);
        return found.Where(collider => IsInReach(collider.WorldBounds)).Select(static collider => collider.Owner.Get<ObjectOfInterest>())
            .Where(static thing => thing is not null)
            .MinBy(thing => Vector3.DistanceSquared(thing!.Transform.Position, targetPos));

        bool IsInReach(Bounds bounds) =>
            Vector2.Distance(Vector2.Clamp(targetPos.XY(), bounds.Min.XY(), bounds.Max.XY()), targetPos.XY()) <= Radius;
    }

    public RoomData? GetRoomDataOfItem(ItemBase item) => rooms.Find(room => room.Spans(item.Transform.Position.X));

    /// <summary>A hungry baby asks for milk only when there can be some.</summary>
    public bool IsMilkMachineUnlocked() =>
        ItemManager.Instance is { } items && items.activeItemDict.TryGetValue(GlobalConstants.MILK_MACHINE_TAG, out ItemBase? machine)
        && machine != null && machine.Owner.IsActiveInHierarchy;

    /// <summary>Makes the closed box of an item.</summary>
    public ItemBox SpawnItemBox(BoxType variant, out SpriteRenderer? renderer)
    {
        SceneObject box = itemBoxPrefab!.Copy();
        renderer = box.GetInChildren<SpriteRenderer>(includeInactive: true);
        if (renderer is not null && itemBoxSprites.Count > 0)
        {
            renderer.Sprite = itemBoxSprites[(int)variant < itemBoxSprites.Count ? (int)variant : 0];
        }

        return box.Get<ItemBox>()!;
    }

    /// <summary>Gives a creature its next body.</summary>
    void ChangeAnimalObject(string animalKey, SceneObject animalObject, bool destroyExisting)
    {
        if (destroyExisting) RemoveBody(animalKey);
        animalList[animalKey] = animalObject;
    }

    void RemoveBody(string animalKey)
    {
        if (GetAnimalObject(animalKey) is not { } body) return;
        if (nurseryBed != null && body.Get<BabyAnimal>() is { } baby) nurseryBed.Leave(baby);
        body.Destroy();
    }

    /// <summary>Announces every creature that the player owns. The first egg of a first play comes later.</summary>
    void LoadAnimals()
    {
        AnimalManager creatures = AnimalManager.Instance!;
        foreach (DisplayKVP<AnimalData> entry in creatures.Data.animalDict)
        {
            if (entry.Key == FirstAnimalKey && IsFirstTimePlaying()) continue;
            AnimalStage stage = creatures.GetAnimalStage(entry.Key);
            if (stage == AnimalStage.Locked) continue;
            try
            {
                creatures.SleepMeanwhile(entry.Key);
                OnLoadAnimal?.Invoke(entry.Key, stage);
                OnSpawnAnimal?.Invoke(entry.Key, stage);
            }
            catch (Exception e)
            {
                // The others still come.
                Log.Exception(e, this, $"letting \"{entry.Key}\" in");
            }
        }
    }

    SlotHint SpawnNewHint()
    {
        SlotHint hint = ItemHintPrefab.Copy(Owner).Get<SlotHint>()!;
        slotHints.Add(hint);
        return hint;
    }

    /// <summary>Grown creatures come back to where they stood, as they felt then. Eggs and babies are the nursery's.</summary>
    void OnLoadAnimalHouse(string animalKey, AnimalStage stage)
    {
        if (stage < AnimalStage.Kid) return;
        AnimalHouseData? record = HouseManager.Instance?.GetAnimalHouseData(animalKey);
        Vector2 spot = record?.position ?? Floor.FreeSpot;
        Vector3 place = new(spot.X, Floor.HeightAt(spot.Y), spot.Y);

        // The new creature's own needs take the place of the recorded ones as soon as it is there.
        (ANIMAL_NEEDS Need, int Value)[] needs = record is null
            ? []
            : [.. record.savedNeeds.Select(static need => (need.need, need.value))];
        GrownAnimal animal = (GrownAnimal)(stage == AnimalStage.Kid ? SpawnKid(animalKey, place) : SpawnAdult(animalKey, place));
        foreach ((ANIMAL_NEEDS need, int value) in needs) animal.SetNeedValue(need, value);
        if (record is null) animal.Transform.Position = FindSpot(animal);

        // It may have been asleep in a bed.
        animal.animalMotor.StandOnFloor();
    }

    Animal Spawn(Template template, string animalKey, string suffix, Vector3 pos)
    {
        SceneObject creature = template.Copy();
        ChangeAnimalObject(animalKey, creature, destroyExisting: true);
        creature.Name = animalKey + suffix;
        creature.Transform.Position = pos;

        // It is drawn before it first updates.
        creature.Get<DepthScaler>()?.Scale();
        if (creature.Get<WalkAgent>() is { } agent)
        {
            agent.AvoidancePriority = priority++;
            agent.Enabled = false;
        }

        creature.Get<HoldObjectController>()?.Init(animalKey);
        Animal animal = creature.Get<Animal>()!;
        animal.Init(animalKey);
        return animal;
    }
}
