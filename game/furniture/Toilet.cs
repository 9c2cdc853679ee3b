namespace Mollips;

/// <summary>
/// A little house of its own: the door opens for whoever comes, and closes behind them. The player opens and closes it too, and flushes.
/// </summary>
public sealed class Toilet : SingleSlotItem, IClickable
{
    const float TOILET_TIME = 3, DOOR_OPEN_TIME = 0.25f;

    public required Slot toiletSlot;

    /// <summary>From the toilet to where creatures open the door and come out, and to where they jump in.</summary>
    public required Vector3 doorOpenPositionOffset, toiletEnterPositionOffset;

    public required AnimatedDoorHorizontal doorController;

    /// <summary>The little house, and beside it the door while it stands open.</summary>
    public required Collider2D mainCollider, openDoorCollider;

    public required Effect particleSystem;

    /// <summary>Of the flush behind the closed door.</summary>
    public float flushClosedDoorPitch = 0.7f;

    public SoundItem? doorOpenSFX, doorCloseSFX, flushSFX;
    public SoundItem[] animalSFXArray = [];

    SoundObject? flushSO;
    bool doorDragAnimalOpen;

    protected override Slot OnlySlot => toiletSlot;

    /// <summary>A story that ends shuts it, too.</summary>
    bool doorOpen => doorController.IsOpen;

    protected override bool AttractsDragged => HouseController.Instance is { isAdultBeingDragged: true } && toiletSlot.activeAnimal is null;

    public void ActivateMPM(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        if (!CheckAvailability(animal, nameof(ActivateMPM), checkIntent: false))
        {
            animal.GetInterrupted(instant: true, null);
            return;
        }

        bool wasOpen = doorOpen;
        toiletSlot.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        if (animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging)
        {
            if (!doorOpen) OpenDoor(true);
            animal.DropInto(PlaceOf(toiletSlot), SitOrEnd, speed: 50);
            return;
        }

        animal.WalkTo(Transform.Position + doorOpenPositionOffset, success =>
        {
            if (!success)
            {
                End(animal, false);
            }
            else if (toiletSlot.activeAnimal == animal)
            {
                OpenDoor(true);
                animal.WalkTo(Transform.Position + toiletEnterPositionOffset, _ =>
                {
                    if (toiletSlot.activeAnimal == animal) Jump(animal, PlaceOf(toiletSlot), SitOrEnd);
                });
            }
        });

        void SitOrEnd(bool isThere)
        {
            if (toiletSlot.activeAnimal != animal) return;
            if (isThere) Run(Sit(animal, wasOpen));
            else End(animal, false);
        }
    }

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) =>
        animal is Adult && toiletSlot.IsFreeFor(animal, checkIntent);

    /// <summary>The door stays as it is.</summary>
    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        End(animal, false);
        callback?.Invoke();
    }

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    public void OpenDoor(bool open)
    {
        SoundManager.Play(Transform, open ? doorOpenSFX : doorCloseSFX);
        if (flushSO != null) flushSO.pitch = open ? 1 : flushClosedDoorPitch;
        doorController.AnimateDoor(open ? 1 : 0, DOOR_OPEN_TIME, null);
    }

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

    protected override void MarkPlaces() => Mark(toiletSlot);

    protected override void Update()
    {
        base.Update();
        openDoorCollider.Enabled = doorOpen;
        if (toiletSlot.activeAnimal is null) OpenForDragged();
    }

    static bool IsIn(Collider2D area, float x) => x > area.WorldBounds.Min.X && x < area.WorldBounds.Max.X;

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

    IEnumerator<Wait> Sit(GrownAnimal animal, bool wasOpen)
    {
        OpenDoor(false);
        SoundManager.PlayRandom(Transform, animalSFXArray);
        animal.PlayAnimation("idle/bodyFrontIdle01", loop: true, AnimationTrack.TrackBody);
        for (float left = TOILET_TIME; left > 0 && toiletSlot.activeAnimal == animal; left -= Time.Delta)
        {
            // Wings and tails are wider than the door, and hats are higher.
            if (left <= TOILET_TIME - DOOR_OPEN_TIME) animal.Show(false);
            yield return Wait.NextFrame;
        }

        Flush(flushClosedDoorPitch);
        yield return Wait.Seconds(DOOR_OPEN_TIME);
        if (toiletSlot.activeAnimal != animal) yield break;
        animal.Show(true);
        OpenDoor(true);
        Jump(animal, Transform.Position + doorOpenPositionOffset, _ =>
        {
            OpenDoor(wasOpen);
            End(animal, true);
        });
    }

    void Flush(float pitch)
    {
        flushSO = SoundManager.Play(Transform, flushSFX);
        if (flushSO != null) flushSO.pitch = pitch;
    }

    void End(GrownAnimal animal, bool success)
    {
        if (toiletSlot.activeAnimal != animal) return;
        animal.Show(true);
        toiletSlot.End(success);
    }
}
