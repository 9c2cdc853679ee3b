namespace Mollips;

/// <summary>A small plane on a stand, which flies a kid for a while without getting anywhere.</summary>
public sealed class ToyAirplane : MultiSlotItem
{
    const string AirplaneActive = "AirplaneActive";

    public required List<Slot> rideSlots;
    public required Animator animator;

    /// <summary>Flies, and carries the kid.</summary>
    public required Transform planeBodyTransform;

    protected override IEnumerable<Slot> AllSlots => rideSlots;

    protected override bool AttractsDragged => HouseController.Instance is { isKidBeingDragged: true };

    protected override float WayOut => 1;

    public void ActivateAirplane(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        Slot? slot = FindFree(animal, nameof(ActivateAirplane));
        Use(slot, animal, onComplete, land => Run(Fly(slot!, animal, land)));
    }

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => animal is Kid ? rideSlots : [];

    protected override void MarkPlaces()
    {
        foreach (Slot slot in rideSlots.Where(static slot => slot.activeAnimal is null)) Mark(slot);
    }

    /// <summary>A short flight is a flight too, unless a hand has ended it.</summary>
    protected override bool CountsWhenInterrupted(Slot slot) => !slot.interruptIsInstant;

    protected override void OnLanding(Slot slot) => slot.activeAnimal?.ActivateShadow(false);

    protected override void OnLeaving(Slot slot, bool success)
    {
        animator.Set(AirplaneActive, false);
        if (slot.activeAnimal is not { } kid) return;
        StandUp(kid);
        kid.ActivateShadow(true);
    }

    IEnumerator<Wait> Fly(Slot slot, GrownAnimal kid, Action<bool> land)
    {
        kid.Transform.SetParent(planeBodyTransform);
        kid.PlayAnimation("idle/bodyRightIdle01", loop: true, AnimationTrack.TrackBody);
        animator.Set(AirplaneActive, true);
        float end = Time.Now + (ToyAirplaneTemplate.Loop * Chance.Range(3, 6));
        while (Time.Now < end && slot.Holds(kid)) yield return Wait.NextFrame;
        if (slot.Holds(kid)) land(true);
    }
}
