namespace Mollips;

/// <summary>While a kid sleeps in it, an adult may come and rock it. A tap moves it too.</summary>
public abstract class RockingItem : SleepItem, IClickable
{
    public required Animator animator;
    public List<Slot> swingSlots = [];

    protected override IEnumerable<Slot> AllSlots => base.AllSlots.Concat(swingSlots);

    protected override bool IsAtWork => swingSlots[0].activeAnimal is not null;

    protected bool IsKidAsleep => sleepSlots.Exists(static slot => slot.activeAnimal is Kid { bodyState: GrownAnimal.ANIMAL_BODY_STATE.Sleeping });

    public void ActivateSwing(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        Slot? slot = FindFree(animal, nameof(ActivateSwing));
        Use(slot, animal, onComplete, stop => Run(Swing(slot!, animal, stop)));
    }

    public override int GetPriority() => 51;

    /// <summary>Rocks it until it is enough, or until the adult is not there any more.</summary>
    protected abstract IEnumerator<Wait> Swing(Slot slot, GrownAnimal animal, Action<bool> stop);

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target)
    {
        if (target != nameof(ActivateSwing)) return base.SlotsFor(animal, target);
        return animal is Adult && sleepSlots.Exists(static slot => slot is { activeAnimal: Kid, birdOnly: false }) ? swingSlots : [];
    }
}
