namespace Mollips;

/// <summary>The massage chair of the second living room: here the wheel is on the right, for both look left.</summary>
public static class MassageChairTemplate
{
    public static MassageChair Build(float x, float z)
    {
        SkeletonRenderer figure = MachineFigure.OnFloor("massage-chair", "wheel-hull", x, z);
        SceneObject chair = figure.Owner;
        DrawnPiece.MakeUsable(chair, new Vector3(6, 3.4f, 1), middle: 0.4f);
        MPMSlot wheel = MachineFigure.MakeWheelPlace();
        MassageChair item = chair.Add(new MassageChair
        {
            machineSlot = wheel,
            chairSlot = new Slot
            {
                bone = "sitter",
                positionOffset = wheel.positionOffset,
                jumpIn = true,
                dropIn = true,
                endSpeechBubble = true,
            },
            display = MachineDisplay.Add(figure, "house/furniture/massage-chair"),
            wheelActive = Sounds.Effect("machine_wheel"),
            wheelStopping = Sounds.Effect("machine_stop"),
        });
        AddUse(item, item.ActivateMPM, new Vector3(2, 0, -1.8f));
        AddUse(item, item.ActivateChair, new Vector3(-1.6f, 0, -1.8f));
        return item;
    }

    static void AddUse(MassageChair item, ObjectOfInterest.ItemAction action, Vector3 beside) => item.Owner.Add(new ObjectOfInterest
    {
        interestObject = item,
        action = action,
        baseScore = -28,
        weight_distance = ObjectOfInterest.OnlyNearby,
        moveToObjectOnStart = true,
        pathingOffset = beside,
        parameterChanges = [new(ANIMAL_NEEDS.FUN, 50), new(ANIMAL_NEEDS.SOCIAL, 60)],
    });
}
