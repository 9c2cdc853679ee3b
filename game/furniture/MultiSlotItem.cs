namespace Mollips;

/// <summary>An item with places for several. It names those that a use may take; all else that creatures ask of it follows.</summary>
public abstract class MultiSlotItem : ItemBase
{
    protected abstract IEnumerable<Slot> AllSlots { get; }

    /// <summary>The places that a use has for this creature, free or not, the first choice first.</summary>
    protected abstract IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target);

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent) =>
        animal is not null && FindFree(animal, target, checkIntent) is not null;

    public override void DeclareIntent(GrownAnimal animal, string target) =>
        FindFree(animal, target, checkIntent: true)?.intendedAnimal = animal;

    public override void RemoveIntent(GrownAnimal animal)
    {
        foreach (Slot slot in AllSlots) slot.RemoveIntent(animal);
    }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        AllSlots.FirstOrDefault(slot => slot.activeAnimal == animal)?.interruptIsInstant = instant;
        callback?.Invoke();
    }

    public override void InterruptAll(bool instant, string target, Action? callback)
    {
        InterruptUsers(AllSlots);
        callback?.Invoke();
    }

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => true;

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (0, 0);

    protected Slot? FindFree(GrownAnimal animal, string target, bool checkIntent = false) =>
        SlotsFor(animal, target).FirstOrDefault(slot => slot.IsFreeFor(animal, checkIntent));

    /// <summary>A whole use: in, whatever it is that one does there, and out again unless somebody takes the creature away.</summary>
    /// <param name="slot">Without a place the creature turns to something else.</param>
    /// <param name="act">Calls back with whether it was done to the end.</param>
    protected void Use(Slot? slot, GrownAnimal animal, Action<GrownAnimal, bool>? onComplete, Action<Action<bool>> act)
    {
        const float WayOut = 2.5f;
        if (slot is null)
        {
            animal.GetInterrupted(instant: true, null);
            return;
        }

        slot.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        GetIn(slot, animal, WayOut, Act);

        void Act(bool isThere)
        {
            if (isThere) act(GetOut);
            else GetOut(false);
        }

        void GetOut(bool success)
        {
            if (!success && slot.interruptIsInstant) slot.End(false);
            else if (slot.jumpIn) Jump(animal, slot.originalAnimalPos, slot.End);
            else slot.End(true);
        }
    }
}
