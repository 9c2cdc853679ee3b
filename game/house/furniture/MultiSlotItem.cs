namespace Mollips;

/// <summary>An item with places for several. It names those that a use may take; all else that creatures ask of it follows.</summary>
public abstract class MultiSlotItem : ItemBase
{
    protected abstract IEnumerable<Slot> AllSlots { get; }

    /// <summary>How far in front of it one gets out that was dropped in.</summary>
    protected virtual float WayOut => 2.5f;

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
        if (AllSlots.FirstOrDefault(slot => slot.activeAnimal == animal) is { } slot)
        {
            slot.interruptIsInstant = instant;

            // Who jumps or sleeps ends that by itself and then gets out.
            bool isPlaying = animal.bodyState is GrownAnimal.ANIMAL_BODY_STATE.Animating or GrownAnimal.ANIMAL_BODY_STATE.None;
            if (isPlaying) slot.leave?.Invoke(CountsWhenInterrupted(slot));
        }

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
        if (slot is null)
        {
            animal.GetInterrupted(instant: true, null);
            return;
        }

        slot.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        slot.leave = Stop;
        MoveIn(slot, animal, isThere =>
        {
            if (slot.leave != Stop) return;
            if (isThere) act(Stop);
            else Stop(false);
        });

        // The creature may be back in its place before all of its last use has ended.
        void Stop(bool success)
        {
            if (slot.leave == Stop) GetOut(slot, animal, success);
        }
    }

    protected virtual void MoveIn(Slot slot, GrownAnimal animal, Action<bool> arrive) =>
        GetIn(slot, animal, WayOut, arrive, IsSoft(slot) ? LandOnSofa : LandOnFloor, () => OnLanding(slot));

    /// <summary>Whoever jumps there is heard to land on something soft.</summary>
    protected virtual bool IsSoft(Slot slot) => slot is SleepSlot;

    /// <summary>A creature's weight is on a place.</summary>
    protected virtual void OnLanding(Slot slot) { }

    /// <summary>A creature is about to get out, or has been taken away.</summary>
    protected virtual void OnLeaving(Slot slot, bool success) { }

    /// <summary>It is out.</summary>
    protected virtual void End(Slot slot, bool success) => slot.End(success);

    /// <summary>What it has done so far is as good as the whole.</summary>
    protected virtual bool CountsWhenInterrupted(Slot slot) => false;

    /// <summary>It jumps back to where it came from, unless somebody has taken it away.</summary>
    protected virtual bool JumpsOut(Slot slot, bool success) => slot.jumpIn && (success || !slot.interruptIsInstant);

    /// <summary>It belongs to nothing that moves any more, and what carried it may have tilted it.</summary>
    protected static void StandUp(GrownAnimal animal)
    {
        animal.Transform.SetParent(null);
        animal.Transform.Rotation = Quaternion.Identity;
    }

    void GetOut(Slot slot, GrownAnimal animal, bool success)
    {
        slot.leave = null;
        OnLeaving(slot, success);
        if (JumpsOut(slot, success))
        {
            Jump(animal, slot.originalAnimalPos, landed => End(slot, success && landed), IsSoft(slot) ? JumpFromSofa : JumpFromFloor);
        }
        else
        {
            End(slot, success);
        }
    }
}
