namespace Mollips;

/// <summary>The kitchen's fridge: its wheel on the left, three shelves with two places each behind the door.</summary>
public static class FridgeTemplate
{
    const int Places = 6;

    /// <summary>The door's object is put here by the door itself.</summary>
    static readonly Vector3 doorPlace = new(6, 0, 0);

    public static Fridge Build(float x, float z)
    {
        SkeletonRenderer figure = MachineFigure.OnFloor("fridge", "door", x, z);
        SceneObject fridge = figure.Owner;
        BoxCollider whole = DrawnPiece.MakeUsable(fridge, new Vector3(5.2f, 3.6f, 1), middle: -1.5f);
        List<FoodItemSlot> places = [.. Enumerable.Range(1, Places).Select(number => BuildPlace(figure, number))];
        Fridge item = fridge.Add(new Fridge
        {
            _machineKey = "fridge",
            MPMSlot = MachineFigure.MakeWheelPlace(),
            display = MachineDisplay.Add(figure, "house/furniture/fridge"),
            foodItemSlotCount = Places,
            fridgeCollider = whole,
            fridgeDoor = BuildDoor(fridge, places),
            openSound = Sounds.Effect("fridge_open"),
            closeSound = Sounds.Effect("fridge_close"),
            foodSlotSound = Sounds.Effect("shelf_place"),
            wheelActive = Sounds.Effect("machine_wheel"),
            wheelStopping = Sounds.Effect("machine_stop"),
        });
        fridge.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateMPM,
            objectType = OOI_TYPE.FOOD,
            baseScore = 150,
            moveToObjectOnStart = true,
            pathingOffset = new Vector3(-2.5f, 0, -1.5f),
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 20)],
        });
        return item;
    }

    static FoodItemSlot BuildPlace(SkeletonRenderer fridge, int number)
    {
        SceneObject place = new("food " + number, fridge.Owner);
        place.Transform.LocalPosition = new Vector3(0, 0, DrawnPiece.Inside);
        place.Add(new BoneFollower { Skeleton = fridge, Bone = place.Name, FollowsZ = false, FollowsScale = true });
        BoxCollider reach = place.Add(new BoxCollider { Centre = new Vector3(0, 0.35f, 0), Size = new Vector3(0.8f, 0.85f, 0.2f) });
        reach.IsTrigger = true;
        return place.Add(new FoodItemSlot
        {
            spriteRenderer = place.Add<SpriteRenderer>(),
            collider = reach,
            foodObject = FoodTemplate.Food,
        });
    }

    static FridgeDoorClick BuildDoor(SceneObject fridge, List<FoodItemSlot> places)
    {
        SceneObject door = new("door", fridge);
        door.Transform.LocalPosition = doorPlace;
        BoxCollider closed = door.Add(new BoxCollider
        {
            Centre = new Vector3(0, 1.6f, -0.6f) - doorPlace,
            Size = new Vector3(2, 3.1f, 0.2f),
            IsTrigger = true,
        });
        BoxCollider open = door.Add(new BoxCollider
        {
            Centre = new Vector3(1.4f, 1.4f, -0.6f) - doorPlace,
            Size = new Vector3(0.9f, 3.3f, 0.2f),
            IsTrigger = true,
            Enabled = false,
        });
        return door.Add(new FridgeDoorClick { mainCollider = closed, openedDoorCollider = open, foodSlots = places });
    }
}
