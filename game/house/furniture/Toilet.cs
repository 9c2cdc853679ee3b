namespace Mollips;

/// <summary>
/// A little house of its own: the door opens for whoever comes, and closes behind them. The player opens and closes it too, and flushes.
/// </summary>
public sealed class Toilet : MultiSlotItem, IClickable
{
    /// <summary>Of the flush behind the closed door.</summary>
    const float flushClosedDoorPitch = 0.7f;

    const float TOILET_TIME = 3, DOOR_OPEN_TIME = 0.25f;

    public required Slot toiletSlot;

    /// <summary>From the toilet to where creatures open the door and come out, and to where they jump in.</summary>
    public required Vector3 doorOpenPositionOffset, toiletEnterPositionOffset;

    public required AnimatedDoorHorizontal doorController;

    /// <summary>The little house, and beside it the door while it stands open.</summary>
    public required Collider2D mainCollider, openDoorCollider;

    public required Effect particleSystem;
    public SoundItem? doorOpenSFX, doorCloseSFX, flushSFX;
    public SoundItem[] animalSFXArray = [];

    SoundObject? flushSO;
    bool doorDragAnimalOpen;

    /// <summary>The door, before somebody came.</summary>
    bool wasOpen;

    /// <summary>Somebody has gone in and will come out by the door.</summary>
    bool isInside;

    protected override IEnumerable<Slot> AllSlots => [toiletSlot];

    /// <summary>A story that ends shuts it, too.</summary>
    bool doorOpen => doorController.IsOpen;

    protected override bool AttractsDragged => HouseController.Instance is { isAdultBeingDragged: true } && toiletSlot.activeAnimal is null;

    public void ActivateMPM(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete) =>
        Use(FindFree(animal, nameof(ActivateMPM)), animal, onComplete, stop => Run(Sit(animal, stop)));

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    /// <summary>Inside a tap flushes, on the door it opens or closes it.</summary>
    void IClickable.OnClickEnd(Vector3 touchPos)
    {
        float x = Camera.Main!.FromScreen(touchPos).X;
        if (doorOpen && IsIn(mainCollider, x))
        {
            if (flushSO != null) return;
            Flush(pitch: 1);
            particleSystem.Play();
        }
        else if (toiletSlot.activeAnimal is null)
        {
            OpenDoor(!doorOpen);
        }
    }

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => animal is Adult ? AllSlots : [];

    protected override void MarkPlaces() => Mark(toiletSlot);

    /// <summary>From a hand it falls in. Else it opens the door and walks in.</summary>
    protected override void MoveIn(Slot slot, GrownAnimal animal, Action<bool> arrive)
    {
        (wasOpen, isInside) = (doorOpen, false);
        slot.originalAnimalPos = Transform.Position + doorOpenPositionOffset;
        if (animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging)
        {
            isInside = true;
            if (!doorOpen) OpenDoor(true);
            animal.DropInto(PlaceOf(slot), arrive, DropSpeed);
            return;
        }

        WalkOrEnd(slot.originalAnimalPos, () =>
        {
            OpenDoor(true);
            WalkOrEnd(Transform.Position + toiletEnterPositionOffset, () =>
            {
                isInside = true;
                Jump(animal, PlaceOf(slot), arrive);
            });
        });

        void WalkOrEnd(Vector3 to, Action then) => animal.WalkTo(to, isThere =>
        {
            if (isThere && slot.Holds(animal)) then();
            else arrive(false);
        });
    }

    protected override bool JumpsOut(Slot slot, bool success) => isInside && (success || !slot.interruptIsInstant);

    protected override void OnLeaving(Slot slot, bool success)
    {
        slot.activeAnimal?.Show(true);
        isInside = JumpsOut(slot, success);
        if (isInside) OpenDoor(true);
    }

    /// <summary>The door stays as it is when somebody was taken away.</summary>
    protected override void End(Slot slot, bool success)
    {
        if (isInside) OpenDoor(wasOpen);
        base.End(slot, success);
    }

    protected override void Update()
    {
        base.Update();
        openDoorCollider.Enabled = doorOpen;
        if (toiletSlot.activeAnimal is null) OpenForDragged();
    }

    static bool IsIn(Collider2D area, float x) => x > area.WorldBounds.Min.X && x < area.WorldBounds.Max.X;

    void OpenDoor(bool open)
    {
        SoundManager.Play(Transform, open ? doorOpenSFX : doorCloseSFX);
        if (flushSO != null) flushSO.pitch = open ? 1 : flushClosedDoorPitch;
        doorController.AnimateDoor(open ? 1 : 0, DOOR_OPEN_TIME, null);
    }

    /// <summary>Whoever is carried past may look in.</summary>
    void OpenForDragged()
    {
        bool isAnybodyHere = HouseController.Instance is { isMollipBeingDragged: true } house
            && house.draggedAnimals.Exists(animal => IsIn(mainCollider, animal.Transform.Position.X));
        if (isAnybodyHere == doorDragAnimalOpen) return;
        if (isAnybodyHere && doorOpen) return;
        doorDragAnimalOpen = isAnybodyHere;
        if (doorOpen != isAnybodyHere) OpenDoor(isAnybodyHere);
    }

    IEnumerator<Wait> Sit(GrownAnimal animal, Action<bool> stop)
    {
        OpenDoor(false);
        SoundManager.PlayRandom(Transform, animalSFXArray);
        animal.PlayAnimation("idle/bodyFrontIdle01", loop: true, AnimationTrack.TrackBody);
        for (float left = TOILET_TIME; left > 0 && toiletSlot.Holds(animal); left -= Time.Delta)
        {
            // Wings and tails are wider than the door, and hats are higher.
            if (left <= TOILET_TIME - DOOR_OPEN_TIME) animal.Show(false);
            yield return Wait.NextFrame;
        }

        Flush(flushClosedDoorPitch);
        yield return Wait.Seconds(DOOR_OPEN_TIME);
        stop(true);
    }

    void Flush(float pitch)
    {
        flushSO = SoundManager.Play(Transform, flushSFX);
        if (flushSO != null) flushSO.pitch = pitch;
    }
}
