namespace Mollips;

/// <summary>
/// A bed in which creatures sleep and on which adults bounce. A sleep slot and the jump slot of the same number are one place: who is in
/// one of them keeps the other one shut.
/// </summary>
public sealed class Bed : PillowBed
{
    const float SLEEP_MULTI = 1;

    /// <summary>How far in front of the bed a creature gets out that was dropped into it.</summary>
    const float WayOut = 2.5f;

    public List<SleepSlot> sleepSlots = [];
    public List<JumpSlot> jumpSlots = [];
    public ClickAnimationType clickAnimType;
    public int pillowCount;

    /// <summary>What a tap does.</summary>
    public enum ClickAnimationType
    {
        ITEM_BOUNCE = 0,
        PILLOW_BOUNCES = 1,
    }

    protected override bool AttractsDragged =>
        HouseController.Instance is { isMollipBeingDragged: true } house && house.DraggedAnimalsWantToSleep();

    protected override int Hops => clickAnimType == ClickAnimationType.PILLOW_BOUNCES ? pillowCount : 0;

    /// <summary>A creature sleeps in the nearest free place.</summary>
    public override void ActivateSleep(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        SleepSlot? nearest = Nearest(GetAvailableSlotIndexes(checkIntent: false).Select(index => sleepSlots[index]), animal);
        if (nearest is null)
        {
            animal.GetInterrupted(instant: true, null);
            return;
        }

        // Short ones lie closer to the pillow, so that the blanket leaves their faces free.
        nearest.positionOffset.X = animal is Kid ? -0.35f : 0;
        nearest.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        GetIn(nearest, animal, () =>
        {
            animal.Sleep(nearest.CalculateSleepTime() * SLEEP_MULTI, (success, _) => Leave(nearest, animal, success));
            if (nearest.sitAnimationName != "") Run(TuckIn(nearest, animal));
        });
    }

    /// <summary>An adult bounces a few times.</summary>
    public void ActivateJump(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        const int Bounces = 5, LeastBounces = 3, MostBounces = 6;
        int index = GetAvailableSlotIndex(animal, checkIntent: false, forJump: true);
        if (index < 0)
        {
            animal.GetInterrupted(instant: true, null);
            return;
        }

        JumpSlot slot = jumpSlots[index];
        slot.SetUpSlot(animal, animal.Transform.Position, onComplete);
        animal.interactingItem = this;
        GetIn(slot, animal, () => BounceFor(slot.jumpIn ? Chance.Range(LeastBounces, MostBounces + 1) : Bounces, slot, animal));
    }

    public override bool CheckAvailability(GrownAnimal? animal, string target, bool checkIntent)
    {
        bool sleeps = target == nameof(ActivateSleep), jumps = target == nameof(ActivateJump);
        for (int i = 0; i < sleepSlots.Count; i++)
        {
            bool isFree = animal switch
            {
                Adult when sleeps => sleepSlots[i].canSleepAdult && IsFree(i, animal, checkIntent),
                Adult when jumps => i < jumpSlots.Count && jumpSlots[i].canJumpAdult && IsFree(i, animal, checkIntent),
                Kid when sleeps => sleepSlots[i].canSleepKid && sleepSlots[i].IsFreeFor(animal, checkIntent),
                _ => false,
            };
            if (isFree) return true;
        }

        return false;
    }

    public override void DeclareIntent(GrownAnimal animal, string target)
    {
        int index = GetAvailableSlotIndex(animal, checkIntent: true);
        if (index >= 0) sleepSlots[index].intendedAnimal = animal;
    }

    public override void RemoveIntent(GrownAnimal animal)
    {
        foreach (SleepSlot slot in sleepSlots) slot.RemoveIntent(animal);
        foreach (JumpSlot slot in jumpSlots) slot.RemoveIntent(animal);
    }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        if (FindSlot(animal) is not { } slot)
        {
            Log.Error($"Bed - Interrupt - Given Animal({animal.Name}) not found in slots while trying to Interrupt.");
            return;
        }

        slot.interruptIsInstant = instant;
        callback?.Invoke();
    }

    public override void InterruptAll(bool instant, string target, Action? callback)
    {
        if (target == nameof(ActivateSleep)) InterruptUsers(sleepSlots);
        else if (target == nameof(ActivateJump)) InterruptUsers(jumpSlots);
        callback?.Invoke();
    }

    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target)
    {
        int index = GetAvailableSlotIndex(animal, checkIntent: true);
        return index < 0 ? (0, 0) : (PlaceOf(sleepSlots[index]).X - Transform.Position.X, 0);
    }

    public Slot? GetSlotByAnimal(GrownAnimal animal)
    {
        Slot? slot = FindSlot(animal);
        if (slot is null) Log.Warning("Bed - The given Animal is not active inside a Slot.");
        return slot;
    }

    /// <summary>The place of a creature, or -1.</summary>
    public int GetSlotIDByAnimal(GrownAnimal animal) => FindSlot(animal) is { } slot ? TrackOf(slot) : -1;

    public SleepSlot? GetSleepSlotByID(int id) => sleepSlots.Find(slot => slot.ID == id);

    /// <summary>Its animator names the pillow that hops. Under a head that one only puffs up.</summary>
    public override void Call(string method)
    {
        int place = sleepSlots.FindIndex(slot => method == $"pillow {slot.ID + 1}");
        if (place < 0)
        {
            base.Call(method);
        }
        else
        {
            skeletonAnimation?.Skeleton.State.Set(
                sleepSlots.Count, sleepSlots[place].activeAnimal is null ? method : $"puff {place + 1}", loop: false);
        }
    }

    protected override void MarkPlaces()
    {
        foreach (SleepSlot slot in sleepSlots)
        {
            if (slot.dropIn && slot.CanDragAnimalsSleep() && GetJumpSlotByID(slot.ID) is not { activeAnimal: not null }) Mark(slot);
        }
    }

    /// <summary>The first free place, or -1.</summary>
    /// <param name="forJump">Only places that one can bounce on.</param>
    int GetAvailableSlotIndex(GrownAnimal? animal, bool checkIntent, bool forJump = false)
    {
        for (int i = 0; i < (forJump ? Math.Min(jumpSlots.Count, sleepSlots.Count) : sleepSlots.Count); i++)
        {
            if (IsFree(i, animal, checkIntent)) return i;
        }

        return -1;
    }

    /// <summary>All free places.</summary>
    /// <param name="checkIntent">Those that anybody has reserved count as taken.</param>
    List<int> GetAvailableSlotIndexes(bool checkIntent) =>
        [.. Enumerable.Range(0, sleepSlots.Count).Where(index => IsFree(index, animal: null, checkIntent))];

    JumpSlot? GetJumpSlotByID(int id) => jumpSlots.Find(slot => slot.ID == id);

    bool IsFree(int index, GrownAnimal? animal, bool checkIntent) => sleepSlots[index].IsFreeFor(animal, checkIntent)
        && (index >= jumpSlots.Count || jumpSlots[index].IsFreeFor(animal, checkIntent));

    Slot? FindSlot(GrownAnimal animal) =>
        (Slot?)sleepSlots.Find(slot => slot.activeAnimal == animal) ?? jumpSlots.Find(slot => slot.activeAnimal == animal);

    /// <summary>A place has a track of its own on the bed's skeleton.</summary>
    int TrackOf(Slot slot) => slot is JumpSlot jump ? jumpSlots.IndexOf(jump) : sleepSlots.IndexOf((SleepSlot)slot);

    /// <summary>Until it stands on the floor again it has no shadow: that would lie as a dark spot under the bed.</summary>
    void GetIn(Slot slot, GrownAnimal animal, Action then)
    {
        animal.ActivateShadow(false);
        GetIn(slot, animal, WayOut, Arrive, slot.bone != "" ? LandOnSofa : LandOnFloor, () => Press(slot));

        void Arrive(bool success)
        {
            if (success) then();
            else Leave(slot, animal, success);
        }
    }

    void BounceFor(int times, JumpSlot slot, GrownAnimal animal)
    {
        SoundItem jumps = Sounds.Effect("PetJumpFromSofa"), lands = Sounds.Effect("PetLandOnSofa");
        skeletonAnimation?.Skeleton.State.QueueEmpty(TrackOf(slot), mix: 0.1f);
        animal.Bounce(
            times,
            speed: 1,
            height: 2,
            success => Leave(slot, animal, success),
            delay: 0.2f,
            () =>
            {
                skeletonAnimation?.Skeleton.State.Set(TrackOf(slot), slot.jumpAnimationName, loop: false);
                SoundManager.Play(animal.Transform, jumps);
            },
            () =>
            {
                skeletonAnimation?.Skeleton.State.Set(TrackOf(slot), slot.animationName, loop: true);
                SoundManager.Play(animal.Transform, lands);
            });
    }

    /// <summary>Gets out by itself, unless somebody has taken it away.</summary>
    void Leave(Slot slot, GrownAnimal animal, bool success)
    {
        if (!success && slot.interruptIsInstant)
        {
            Relax(slot);
            End(slot, false);
        }
        else if (slot.jumpIn)
        {
            Jump(animal, slot.originalAnimalPos, hasLanded => End(slot, hasLanded), JumpFromSofa,
                onLanding: () => animal.ActivateShadow(true));
            Relax(slot);
        }
        else
        {
            End(slot, true);
        }
    }

    void End(Slot slot, bool success)
    {
        skeletonAnimation?.Skeleton.State.SetEmpty(TrackOf(slot), mix: 0);
        slot.activeAnimal?.ActivateShadow(true);
        slot.End(success);
    }

    /// <summary>The cushion gives way under the creature.</summary>
    void Press(Slot slot)
    {
        if (skeletonAnimation == null || slot.bone == "") return;
        int track = TrackOf(slot);
        skeletonAnimation.Skeleton.State.QueueEmpty(track, mix: 0);
        string shown = slot is SleepSlot { sitAnimationName: not "" } sleep ? sleep.sitAnimationName : slot.animationName;
        skeletonAnimation.Skeleton.State.Queue(track, shown, loop: true);
    }

    /// <summary>The blanket comes up over who lies down, and slips off who sits up.</summary>
    IEnumerator<Wait> TuckIn(SleepSlot slot, GrownAnimal animal)
    {
        bool isCovered = false;
        while (animal != null && slot.activeAnimal == animal && animal.sleepController.IsSleeping)
        {
            if (animal.sleepController.IsLying != isCovered && skeletonAnimation?.Skeleton.State is { } state)
            {
                isCovered = !isCovered;
                state.Set(TrackOf(slot), isCovered ? slot.tuckAnimationName : slot.sitAnimationName, loop: !isCovered);
                if (isCovered) state.Queue(TrackOf(slot), slot.animationName, loop: true);
            }

            yield return Wait.NextFrame;
        }
    }

    /// <summary>The cushion comes up again.</summary>
    void Relax(Slot slot)
    {
        const float Time = 0.5f;
        if (skeletonAnimation?.Skeleton.State.Current(TrackOf(slot)) is { } entry)
        {
            skeletonAnimation.Skeleton.State.QueueEmpty(TrackOf(slot), Time, entry.TrackTime + Time);
        }
    }
}
