namespace Mollips;

/// <summary>The kitchen sink: an adult washes itself, with one of two ways to do it.</summary>
public sealed class Sink : MultiSlotItem
{
    public required Slot sinkSlot;

    /// <summary>What each way of washing sounds like, by its name in the registry.</summary>
    public required string soundKey1, soundKey2;

    /// <summary>Runs out of the tap while somebody washes.</summary>
    public SceneObject? stream;

    /// <summary>The drops on whoever washes, or waters a plant.</summary>
    public static readonly AttachmentData[] drops =
    [
        new("kitchen sink", "waterDrop", "waterDrop"),
        new("kitchen sink", "waterDrop2", "waterDrop"),
        new("kitchen sink", "waterDrop3", "waterDrop"),
    ];

    SoundObject? washing;

    protected override IEnumerable<Slot> AllSlots => [sinkSlot];

    protected override bool AttractsDragged => HouseController.Instance is { isAdultBeingDragged: true } && sinkSlot.activeAnimal is null;

    protected override float WayOut => 1;

    public void ActivateSink(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete) =>
        Use(FindFree(animal, nameof(ActivateSink)), animal, onComplete, stop => Wash(animal, stop));

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => isDrag;

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) => animal is Adult ? [sinkSlot] : [];

    protected override void MarkPlaces() => Mark(sinkSlot);

    /// <summary>A quick wash is a wash.</summary>
    protected override bool CountsWhenInterrupted(Slot slot) => !slot.interruptIsInstant;

    protected override void OnLeaving(Slot slot, bool success)
    {
        foreach (AttachmentData drop in drops) slot.activeAnimal?.DeactivateAttachment(drop);
        if (stream is not null) stream.SetActive(false);
        if (washing != null) washing.Stop();
    }

    void Wash(GrownAnimal animal, Action<bool> stop)
    {
        bool isFirst = Chance.Range(0, 2) == 0;
        foreach (AttachmentData drop in drops) animal.ActivateAttachment(drop);
        if (stream is not null) stream.SetActive(true);
        washing = SoundManager.Play(Transform, Sounds.Effect(isFirst ? soundKey1 : soundKey2));
        string animation = isFirst ? "interactions/bodyRightKitchenSink01" : "interactions/bodyRightKitchenSink02";
        animal.PlayAnimation(animation, loop: false, AnimationTrack.TrackBody, () => stop(true));
    }
}
