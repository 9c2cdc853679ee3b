using Quillotar;

namespace Mollips;

/// <summary>One adult sits in it and is kneaded while another one runs in its wheel. Who comes first waits for the other.</summary>
public sealed class MassageChair : MultiSlotItem
{
    const string TIMER_KEY = "Massage_Chair", ACTIVE_ANIMAL_SAVEDATA_KEY = "Massage_Chair_Active_Animals";

    const string Waiting = "idle/bodyLeftIdle01", WaitingInTheChair = "idle/bodyLeftSit01";

    const int SeatTrack = 1, PowerTrack = 7, WheelTrack = 8;

    public required Slot chairSlot;
    public required MPMSlot machineSlot;
    public required MachineDisplay display;
    public SoundItem? wheelActive, wheelStopping;

    SoundObject? wheelActiveSO;
    Routine? massage;

    /// <summary>The last massage came to its end.</summary>
    bool isWhole;

    protected override IEnumerable<Slot> AllSlots => [chairSlot, machineSlot];

    protected override bool AttractsDragged => HouseController.Instance is { isAdultBeingDragged: true };

    AnimationState Figure => skeletonAnimation!.Skeleton.State;

    /// <summary>An adult runs in the wheel. It waits some minutes for somebody who sits down.</summary>
    public void ActivateMPM(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete) =>
        Use(FindFree(animal, nameof(ActivateMPM)), animal, onComplete, stop => Run(WaitForSitter(animal, stop)));

    /// <summary>An adult sits down in the chair.</summary>
    public void ActivateChair(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete) =>
        Use(FindFree(animal, nameof(ActivateChair)), animal, onComplete, stop => Run(WaitForRunner(animal, stop)));

    /// <summary>Whoever is let go over both places takes the nearer one.</summary>
    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target)
    {
        Slot? slot = (animal, target) switch
        {
            (Adult, nameof(ActivateMPM)) => machineSlot,
            (Adult, nameof(ActivateChair)) => chairSlot,
            _ => null,
        };
        bool isDropped = animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging;
        if (isDropped && slot != Nearest(AllSlots.Where(static place => place.activeAnimal is null), animal)) slot = null;
        return slot is null ? [] : [slot];
    }

    /// <summary>A massage from an earlier visit is over.</summary>
    protected override void Start() => TimerManager.Instance?.GetTimer(TIMER_KEY)?.StopTimer(activateTimerEndEvent: false);

    protected override void MarkPlaces()
    {
        foreach (Slot slot in AllSlots.Where(static slot => slot.activeAnimal is null)) Mark(slot);
    }

    /// <summary>Chair and wheel have a way out each.</summary>
    protected override void MoveIn(Slot slot, GrownAnimal animal, Action<bool> arrive)
    {
        bool isDropped = animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging;
        base.MoveIn(slot, animal, arrive);
        if (isDropped) slot.originalAnimalPos = InFront(WayOut, aside: PlaceOf(slot).X - Transform.Position.X);
    }

    protected override void OnLanding(Slot slot)
    {
        if (slot == chairSlot) Figure.Set(SeatTrack, "track 1 pet on", loop: false);
    }

    /// <summary>Whoever leaves ends the massage for both. The other one had its share of it.</summary>
    protected override void OnLeaving(Slot slot, bool success)
    {
        if (slot == chairSlot) Figure.SetEmpty(SeatTrack, mix: 0.5f);
        if (massage is null) return;
        massage.Stop();
        massage = null;
        isWhole = success;
        Figure.SetEmpty(PowerTrack, mix: 0.2f);
        Figure.Set(WheelTrack, "track 8 wheel off", loop: true);
        if (wheelActiveSO != null) wheelActiveSO.Stop();
        SoundManager.Play(Transform, wheelStopping);
        display.Show(0, isOver: true);
        (slot == chairSlot ? machineSlot : chairSlot).leave?.Invoke(true);
    }

    /// <summary>Who has been kneaded to the end leaves a thank-you.</summary>
    protected override void End(Slot slot, bool success)
    {
        if (!success || !isWhole || slot != chairSlot || slot.activeAnimal is not { } sitter)
        {
            slot.End(success);
            return;
        }

        sitter.DropCurrency(
            Currencies.Bolt, amount: 1, new Vector3(-2.8f, 12, -0.2f), () => slot.End(true), showHintIfNotPickedUp: false);
    }

    IEnumerator<Wait> WaitForSitter(GrownAnimal runner, Action<bool> stop)
    {
        const float Patience = 120;
        runner.PlayAnimation(Waiting, loop: true, AnimationTrack.TrackBody);
        for (float waited = 0; machineSlot.Holds(runner) && chairSlot.leave is null; waited += Time.Delta)
        {
            if (waited >= Patience) stop(false);
            yield return Wait.NextFrame;
        }

        if (machineSlot.Holds(runner)) massage = Run(Massage(runner, chairSlot.activeAnimal!));
    }

    IEnumerator<Wait> WaitForRunner(GrownAnimal sitter, Action<bool> stop)
    {
        const float Patience = 10;
        sitter.PlayAnimation(WaitingInTheChair, loop: true, AnimationTrack.TrackBody);
        for (float waited = 0; chairSlot.Holds(sitter) && massage is null; waited += Time.Delta)
        {
            if (waited >= Patience && machineSlot.leave is null) stop(false);
            yield return Wait.NextFrame;
        }

        if (chairSlot.Holds(sitter)) sitter.PlayAnimation("interactions/bodyLeftMassageChair", loop: true, AnimationTrack.TrackBody);
    }

    IEnumerator<Wait> Massage(GrownAnimal runner, GrownAnimal sitter)
    {
        runner.PlayAnimation("movement/bodyLeftRun01", loop: true, AnimationTrack.TrackBody);
        Figure.Set(PowerTrack, $"track 7 Mollip power {runner.GetParamValue(ANIMAL_PARAMS.SLOW_FAST)}", loop: true);
        Figure.Set(WheelTrack, "track 8 wheel active", loop: true);
        wheelActiveSO = SoundManager.Play(Transform, wheelActive, loop: true);
        SavedData.SetString(ACTIVE_ANIMAL_SAVEDATA_KEY, $"{sitter.GetAnimalKey()};{runner.GetAnimalKey()}");
        int period = machineSlot.CalculateShortRun();
        Timer timer = TimerManager.Instance!.AddTimer(TIMER_KEY, TimeSpan.FromSeconds(period), TimerAddRule.OverrideTime, out _);
        timer.StartTimer();
        for (long left = period; left > 0; left = Math.Min(left - 1, timer.GetTimeLeft()))
        {
            display.Show(left);
            yield return Wait.Seconds(1);
        }

        chairSlot.leave?.Invoke(true);
    }
}
