namespace Mollips;

/// <summary>The nursery's milk machine, with the wheel on its left and three places for bottles.</summary>
public static class BabyFoodMachineTemplate
{
    const string Picture = "house/furniture/baby-food-machine";

    public static BabyFoodMachine Build(float x, float z)
    {
        SkeletonRenderer figure = MachineFigure.OnFloor("baby-food-machine", "wheel-hull", x, z);
        SceneObject machine = figure.Owner;
        DrawnPiece.MakeUsable(machine, new Vector3(4.8f, 4, 1), middle: -0.5f);
        BabyFoodMachine item = machine.Add(new BabyFoodMachine
        {
            _machineKey = "baby food machine",
            MPMSlot = MachineFigure.MakeWheelPlace(),
            display = MachineDisplay.Add(figure, Picture),
            foodItemPrefab = FoodTemplate.Food,
            foodAskingOffset = new Vector3(-1.6f, 0, -5.6f),
            wheelActive = Sounds.Effect("machine_wheel"),
            wheelStopping = Sounds.Effect("machine_stop"),
            bottleMaking = Sounds.Effect("bottle_fill"),
            bottleSlide = Sounds.Effect("bottle_slide"),
            counterNumberChange = Sounds.Effect("ui_count"),
            tapSound = Sounds.Effect("machine_tap"),
        });
        SceneObject bottles = new("bottles", machine);
        bottles.Transform.LocalPosition = new Vector3(1.2f, 2.05f, -0.6f);
        bottles.Add(new BoxCollider { Size = new Vector3(2.1f, 1.6f, 0.2f), IsTrigger = true });
        bottles.Add<BabyFoodMachineClickable>();
        bottles.Add(new KeptInSight { Area = new Rect(-1.05f, -0.8f, 2.1f, 1.6f) });
        AddUses(item);
        return item;
    }

    static void AddUses(BabyFoodMachine item)
    {
        item.Owner.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateMPM,
            storytimeAction = item.StorytimeActivateMPM,
            baseScore = 20,
            weight_distance = ObjectOfInterest.OnlyNearby,
            moveToObjectOnStart = true,
            pathingOffset = new Vector3(-1.5f, 0, -1.5f),
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 50), new(ANIMAL_NEEDS.SOCIAL, 20)],
        });
        item.Owner.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateAskForFood,
            objectType = OOI_TYPE.FOOD,
            baseScore = 150,
            canDropIn = false,
        });
    }
}
