namespace Mollips;

/// <summary>Kids hang on it and swing, adults dust it. A tap lets all that stands in it hop.</summary>
public sealed class Bookshelf : MultiSlotItem, IClickable
{
    /// <summary>From here to where an adult stands that dusts.</summary>
    public static readonly Vector3 DustingPlace = new(-0.4f, 0, -0.9f);

    static readonly AttachmentData attachData = new("object", "storytime objects", "cleaning cloth");

    /// <summary>For either of them, but only for one at a time.</summary>
    public required Slot slot;

    public required Animator animator;

    public SoundItem? jumpSound, landingSound1, landingSound2, cleaningSound, swingingSound;

    /// <summary>What a kid calls out while it swings.</summary>
    public SoundItem[] swingingAnimalSounds = [];

    SoundObject? soundObject, animalSwingSoundObject;

    protected override IEnumerable<Slot> AllSlots => [slot];

    protected override bool AttractsDragged => HouseController.Instance is { isKidBeingDragged: true } && slot.activeAnimal is null;

    protected override float WayOut => 1.5f;

    protected override bool IsAtWork => slot.activeAnimal is not null;

    public void ActivateHanging(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete) =>
        Begin(nameof(ActivateHanging), animal, onComplete, stop => Swing(animal, Chance.Range(3, 6), stop));

    public void ActivateDusting(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete) =>
        Begin(nameof(ActivateDusting), animal, onComplete, stop =>
        {
            animal.ActivateAttachment(attachData);
            soundObject = SoundManager.Play(Transform, cleaningSound, loop: true);
            animal.PlayLoopAnimation("interactions/bodyBackLeftPickUp01", Chance.Range(4, 8), AnimationTrack.TrackBody, () => stop(true));
        });

    public void AnimationEndEvent()
    {
        SoundManager.Play(Transform, landingSound1);
        SoundManager.Play(Transform, landingSound2);
    }

    public override void Call(string method)
    {
        if (method == nameof(AnimationEndEvent)) AnimationEndEvent();
        else base.Call(method);
    }

    /// <summary>A kid that swings and has to do something else stands before the shelf at once.</summary>
    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        if (!instant && animal is Kid { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Animating } && slot.Holds(animal))
        {
            animal.Transform.Position = slot.originalAnimalPos;
            animal.PlayAnimation("idle/bodyFrontIdle01", loop: false, AnimationTrack.TrackBody);
            instant = true;
        }

        base.Interrupt(animal, instant, callback);
    }

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) =>
        target == (animal is Kid ? nameof(ActivateHanging) : nameof(ActivateDusting)) ? AllSlots : [];

    protected override void MarkPlaces() => Mark(slot);

    protected override void OnTap()
    {
        animator.SetTrigger("Click");
        SoundManager.Play(Transform, jumpSound);
    }

    /// <summary>Adults dust from the floor.</summary>
    protected override void MoveIn(Slot place, GrownAnimal animal, Action<bool> arrive)
    {
        if (animal is Kid) base.MoveIn(place, animal, arrive);
        else if (animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging) animal.DropInto(InFront(-DustingPlace.Z, DustingPlace.X), arrive, DropSpeed);
        else arrive(true);
    }

    protected override bool JumpsOut(Slot place, bool success) => place.activeAnimal is Kid && base.JumpsOut(place, success);

    protected override void OnLanding(Slot place) => place.activeAnimal?.ActivateShadow(false);

    protected override void OnLeaving(Slot place, bool success)
    {
        if (soundObject != null) soundObject.Stop();
        if (animalSwingSoundObject != null) animalSwingSoundObject.Stop();
        place.activeAnimal?.ActivateShadow(true);
        if (place.activeAnimal is Adult adult) adult.DeactivateAttachment(attachData);
    }

    void Begin(string use, GrownAnimal animal, Action<GrownAnimal, bool>? onComplete, Action<Action<bool>> act)
    {
        Slot? free = FindFree(animal, use);
        Use(free, animal, onComplete, act);
        if (free is null) onComplete?.Invoke(animal, false);
    }

    /// <summary>Each swing creaks, and the kid calls out.</summary>
    void Swing(GrownAnimal kid, int times, Action<bool> stop)
    {
        if (!slot.Holds(kid)) return;
        if (times == 0)
        {
            stop(true);
            return;
        }

        SoundManager.Play(Transform, swingingSound);
        if (animalSwingSoundObject != null) animalSwingSoundObject.Stop();
        animalSwingSoundObject = SoundManager.Play(Transform, Chance.Pick(swingingAnimalSounds));
        kid.PlayAnimation("storytime/bodyBackSwing01", loop: false, AnimationTrack.TrackBody, () => Swing(kid, times - 1, stop));
    }
}
