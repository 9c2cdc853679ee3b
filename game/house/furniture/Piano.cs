namespace Mollips;

/// <summary>An adult sits down and plays a piece.</summary>
public sealed class Piano : MultiSlotItem
{
    const int PLAY_TIME = 20;

    /// <summary>It is background to everything else in the room.</summary>
    const float Volume = 0.25f;

    public required Slot slot;

    public SoundItem? pianoSoundtrack;

    /// <summary>Lets the notes dance while its "Playing" is set.</summary>
    public Animator? animator;

    SoundObject? activeSoundtrack;

    protected override IEnumerable<Slot> AllSlots => [slot];

    protected override bool AttractsDragged => HouseController.Instance is { isAdultBeingDragged: true } && slot.activeAnimal is null;

    public void ActivatePiano(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete) =>
        Use(FindFree(animal, nameof(ActivatePiano)), animal, onComplete, stop => Play(animal, stop));

    /// <summary>Creatures come to the side where the stool is.</summary>
    public override (float x, float z) GetSlotPositionOffset(GrownAnimal animal, string target) => (slot.positionOffset.X, 0);

    protected override IEnumerable<Slot> SlotsFor(GrownAnimal animal, string target) =>
        animal is Adult && target == nameof(ActivatePiano) ? [slot] : [];

    protected override void MarkPlaces() => Mark(slot);

    protected override void OnLeaving(Slot slot, bool success)
    {
        animator?.Set("Playing", false);
        if (activeSoundtrack != null) activeSoundtrack.Stop();
        activeSoundtrack = null;
    }

    void Play(GrownAnimal animal, Action<bool> stop)
    {
        animal.PlayAnimationFor("interactions/bodyRightPiano02", PLAY_TIME, AnimationTrack.TrackBody, () => stop(true));
        animator?.Set("Playing", true);
        activeSoundtrack = SoundManager.Play(Transform, pianoSoundtrack);
        if (activeSoundtrack != null) activeSoundtrack.volume = Volume;
    }
}
