namespace Mollips;

/// <summary>A rocking chair to sleep in. While a kid does, an adult may come and rock it.</summary>
public sealed class Armchair : MultiSlotItem, IClickable
{
    public List<SleepSlot> sleepSlots = [];
    public List<Slot> swingSlots = [];
    public required Animator animator;

    /// <summary>Rocks, and takes the sleeper along.</summary>
    public required Transform armchairBodyTransform;

    public SoundItem? swingSound;

    bool isSleepingKid, isSwinging;

    protected override bool AttractsDragged =>
        HouseController.Instance is { isMollipBeingDragged: true } house && house.DraggedAnimalsWantToSleep();

    protected override IEnumerable<Slot> AllSlots => sleepSlots.Concat(swingSlots);

    public void ActivateSleep(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        SleepSlot? slot = Nearest(sleepSlots.Where(slot => slot.IsFreeFor(animal, checkIntent: false) && slot.Suits(animal)), animal);
        Use(slot, animal, onComplete, wakeUp =>
        {
            Transform? outside = animal.Transform.Parent;
            animal.Transform.SetParent(armchairBodyTransform);
            animal.Sleep(slot!.CalculateSleepTime(), (success, _) =>
            {
                animal.Transform.SetParent(outside);
                isSleepingKid = false;
                wakeUp(success);
            });
            isSleepingKid = animal is Kid;
        });
    }

    public void ActivateSwing(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        Slot? slot = FindFree(animal, nameof(ActivateSwing));
        Use(slot, animal, onComplete, stop => Run(Swing(slot!, stop)));
    }

    public override int GetPriority() => 51;

    public void PlaySwingAnimation()
    {
        SoundManager.Play(Transform, swingSound);
        swingSlots[0].activeAnimal?.PlayAnimation("interactions/bodyLeftChairSwing01", loop: false, AnimationTrack.TrackBody);
    }

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => target switch
    {
        nameof(ActivateSleep) => sleepSlots.Where(slot => slot.Suits(animal)),
        nameof(ActivateSwing) when animal is Adult && sleepSlots.Exists(slot => slot is { activeAnimal: Kid, birdOnly: false }) => swingSlots,
        _ => [],
    };

    protected override void MarkPlaces()
    {
        foreach (SleepSlot slot in sleepSlots.Where(static slot => slot.CanDragAnimalsSleep())) Mark(slot);
    }

    protected override void OnTap()
    {
        if (!isSwinging) animator.SetTrigger("SwingTrigger");
    }

    IEnumerator<Wait> Swing(Slot slot, Action<bool> stop)
    {
        animator.Set("Swinging", isSwinging = true);
        while (isSleepingKid && !slot.interruptIsInstant) yield return Wait.NextFrame;
        animator.Set("Swinging", isSwinging = false);
        stop(true);
    }
}
