namespace Mollips;

/// <summary>A big soft bear that holds the kid who sleeps on it. Adults come to poke it and to chat.</summary>
public sealed class BearToy : SleepItem
{
    public required List<Slot> pokeSlots;

    /// <summary>On its skeleton: goes up and down with its breath.</summary>
    public required Transform lap;

    protected override IEnumerable<Slot> AllSlots => base.AllSlots.Concat(pokeSlots);

    protected override Transform Carrier => lap;

    protected override float WayOut => 1;

    /// <summary>Nobody is thrown at it.</summary>
    protected override float DropSpeed => 5;

    public void ActivatePoke(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        Slot? slot = FindFree(animal, nameof(ActivatePoke));
        Use(slot, animal, onComplete, stop => Chat(slot!, animal, turn: 0, stop));
    }

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) =>
        target != nameof(ActivatePoke) ? base.SlotsFor(animal, target) : animal is Adult ? pokeSlots : [];

    protected override void OnLanding(Slot slot)
    {
        base.OnLanding(slot);

        // Its arms close softly only if the track rests for a moment before.
        const float Moment = 0.02f;
        AnimationState figure = skeletonAnimation!.Skeleton.State;
        figure.QueueEmpty(TrackOf(slot), mix: 0);
        figure.Queue(TrackOf(slot), slot.animationName, loop: true, delay: Moment);
    }

    protected override void OnLeaving(Slot slot, bool success)
    {
        base.OnLeaving(slot, success);
        if (slot is SleepSlot) skeletonAnimation!.Skeleton.State.SetEmpty(TrackOf(slot), mix: 0.5f);
        else slot.activeAnimal?.PlayAnimation("emotions/faceEmpty01", loop: false, AnimationTrack.TrackFace);
    }

    /// <summary>One turn follows the other, with less and less to say.</summary>
    void Chat(Slot slot, GrownAnimal animal, int turn, Action<bool> stop)
    {
        const int Topics = 4;
        if (!slot.Holds(animal)) return;
        if (turn > 0 && Chance.Range(0, 100) <= (10 * turn) + 35)
        {
            stop(true);
            return;
        }

        int topic = Chance.Range(0, Topics + 1);
        bool pokes = topic == Topics;
        if (pokes) skeletonAnimation!.Skeleton.State.Set(sleepSlots.Count, "poked", loop: false);
        else animal.PlayAnimation($"emotions/facePositiveTalk0{(topic % 2) + 1}", loop: false, AnimationTrack.TrackFace);
        animal.PlayAnimation(
            pokes ? "interactions/bodyLeftPoke01" : $"idle/bodyLeftIdle0{topic + 1}",
            loop: !pokes,
            AnimationTrack.TrackBody,
            () => Chat(slot, animal, turn + 1, stop));
    }

    /// <summary>A place to sleep has a track of its own on the bear's skeleton.</summary>
    int TrackOf(Slot slot) => sleepSlots.IndexOf((SleepSlot)slot);
}
