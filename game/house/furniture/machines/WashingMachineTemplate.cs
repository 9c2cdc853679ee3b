namespace Mollips;

/// <summary>The bathroom's washing machine, with the wheel on its left.</summary>
public static class WashingMachineTemplate
{
    public static WashingMachine Build(float x, float z)
    {
        SkeletonRenderer figure = MachineFigure.OnFloor("washing-machine", "wheel-hull", x, z);
        SceneObject machine = figure.Owner;
        DrawnPiece.MakeUsable(machine, new Vector3(5, 3.4f, 1), middle: -0.3f);
        WashingMachine item = machine.Add(new WashingMachine
        {
            _machineKey = "washing machine",
            MPMSlot = MachineFigure.MakeWheelPlace(),
            givenCurrency = new CurrencyItem(Currencies.Star),
            display = MachineDisplay.Add(figure, "house/furniture/washing-machine"),
            wheelActive = Sounds.Effect("machine_wheel"),
            wheelStopping = Sounds.Effect("machine_stop"),
            doorOpenSFX = Sounds.Effect("washer_open"),
            itemAddSFX = Sounds.Effect("cloth_in"),
            doorCloseSFX = Sounds.Effect("door_close"),
            startSFX = Sounds.Effect("washer_start"),
            activeSFX = Sounds.Effect("washer_run"),
            endSFX = Sounds.Effect("washer_end"),
        });
        machine.Add(new ObjectOfInterest
        {
            interestObject = item,
            action = item.ActivateMPM,

            // Ten minutes are long: by themselves only the most bored begin, a few times a day, and else the player brings somebody.
            baseScore = -65,
            weight_distance = -5,
            moveToObjectOnStart = true,
            pathingOffset = new Vector3(-1.5f, 0, -1.5f),
            parameterChanges = [new(ANIMAL_NEEDS.FUN, 80), new(ANIMAL_NEEDS.SOCIAL, 40)],
        });
        return item;
    }
}
