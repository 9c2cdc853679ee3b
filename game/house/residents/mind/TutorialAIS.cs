namespace Mollips;

/// <summary>Leads one creature to a door, where it calls until the player drags it in.</summary>
public sealed class TutorialAIS : Component
{
    const float AnimalDoorSoundDelay = 1, MinPositionCheckDistance = 0.25f;

    /// <summary>What the creature may be dropped on meanwhile.</summary>
    public static bool itemDragInEnabled, doorDragInEnabled = true;

    public required EmptyAction emptyAction;

    /// <summary>Where it stands and calls; the floor gives the height.</summary>
    public Vector3 tutorialDestination;

    public SoundItem[] doorReachSounds = [];

    GrownAnimal animal = null!;
    SoundObject? soundObject;
    Routine? pause;
    bool reachedDestination;

    /// <summary>The creature has ended what it did before.</summary>
    bool isLeading;

    /// <summary>Lets a creature end what it does, and leads it to the door.</summary>
    public void InitiateSequence(GrownAnimal animal)
    {
        this.animal = animal;
        isLeading = false;
        animal.GetInterrupted(instant: false, () =>
        {
            isLeading = true;
            animal.ChangeBehaviourState(GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Tutorial);
            animal.animalAI.SelectAction(emptyAction);
            MoveToSpot();
        });
    }

    protected override void Update()
    {
        if (!isLeading || animal == null) return;

        // A story has given it back.
        if (animal.behaviourState == GrownAnimal.ANIMAL_BEHAVIOUR_STATE.AI) InitiateSequence(animal);
        if (!reachedDestination && animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Moving) return;
        if (CheckPosition() || animal.behaviourState != GrownAnimal.ANIMAL_BEHAVIOUR_STATE.Tutorial) return;
        if (animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.None) MoveToSpot();
    }

    void MoveToSpot()
    {
        reachedDestination = false;
        tutorialDestination.Y = Floor.HeightAt(tutorialDestination.Z);
        animal.WalkTo(tutorialDestination, MoveToSpotCallback);
    }

    void MoveToSpotCallback(bool success)
    {
        reachedDestination = true;
        if (!CheckPosition())
        {
            // Held up on its way: it looks round and sets out again.
            animal.IdleInPlace(loop: false, idlingDuration: 1, callback: null);
            return;
        }

        animal.PlayAnimation("emotions/facePositive01", loop: true, AnimationTrack.TrackFace);
        animal.PlayAnimation("storytime/bodyLeftShowUp01", loop: true, AnimationTrack.TrackBody);
        CallPlayer();
    }

    /// <summary>Whether it stands at its spot; elsewhere it does not call.</summary>
    bool CheckPosition()
    {
        if (Vector3.Distance(animal.Transform.Position, tutorialDestination) < MinPositionCheckDistance) return true;
        if (soundObject != null) soundObject.Stop();
        reachedDestination = false;
        return false;
    }

    /// <summary>Calls, and calls again after a pause. Never twice at a time, even when it arrives a second time.</summary>
    void CallPlayer()
    {
        pause?.Stop();
        if (soundObject != null) soundObject.Stop();
        soundObject = SoundManager.PlayRandomWithOnStop(animal.Transform, doorReachSounds, onStop: () => pause = Run(CallAgain()));
    }

    IEnumerator<Wait> CallAgain()
    {
        if (!CheckPosition() || !reachedDestination) yield break;
        yield return Wait.Seconds(AnimalDoorSoundDelay);
        CallPlayer();
    }
}
