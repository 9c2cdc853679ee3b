namespace Mollips;

/// <summary>Something to sleep in that is no bed. It carries the sleeper along when it moves.</summary>
public abstract class SleepItem : MultiSlotItem
{
    public List<SleepSlot> sleepSlots = [];

    public override bool SleepersSit => true;

    protected override IEnumerable<Slot> AllSlots => sleepSlots;

    protected override bool AttractsDragged =>
        HouseController.Instance is { isMollipBeingDragged: true } house && house.DraggedAnimalsWantToSleep();

    /// <summary>The part that moves.</summary>
    protected virtual Transform Carrier => Transform;

    /// <summary>A creature sleeps in the nearest free place that suits it.</summary>
    public void ActivateSleep(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        var free = SlotsFor(animal, nameof(ActivateSleep)).OfType<SleepSlot>().Where(slot => slot.IsFreeFor(animal, checkIntent: false));
        SleepSlot? slot = Nearest(free, animal);
        Use(slot, animal, onComplete, wakeUp =>
        {
            animal.Transform.SetParent(Carrier);
            animal.Sleep(slot!.CalculateSleepTime(), (success, _) =>
            {
                StandUp(animal);

                // A short nap is a nap too, unless a hand has ended it.
                wakeUp(success || !slot.interruptIsInstant);
            });
        });
    }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        if (sleepSlots.Exists(slot => slot.activeAnimal == animal)) StandUp(animal);
        base.Interrupt(animal, instant, callback);
    }

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) =>
        target == nameof(ActivateSleep) ? sleepSlots.Where(slot => slot.Suits(animal)) : [];

    protected override void MarkPlaces()
    {
        foreach (SleepSlot slot in sleepSlots.Where(static slot => slot.CanDragAnimalsSleep())) Mark(slot);
    }

    protected override void OnLanding(Slot slot) => slot.activeAnimal?.ActivateShadow(false);

    protected override void OnLeaving(Slot slot, bool success) => slot.activeAnimal?.ActivateShadow(true);
}
