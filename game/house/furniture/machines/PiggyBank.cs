using Mollips.AnimationSequencing;

namespace Mollips;

/// <summary>
/// A piggy that an adult carries about, rocks and cheers on until it is full. Then the creature shakes three coins out of it.
/// </summary>
public sealed class PiggyBank : PoweredMachine, IClickable
{
    /// <summary>Steps of the sequences, and the share of each, in which something happens to the piggy.</summary>
    const int PickUpStep = 0, FirstPutDownStep = 4, LastPutDownStep = 6;

    const float GripPoint = 0.5f;

    /// <summary>From a creature to where it puts the piggy down.</summary>
    static readonly Vector3 beside = new(-2, 0.35f, 0.01f);

    static readonly (int Step, float Share)[] coinMarks = [(2, 0.15f), (3, 0.45f), (4, 0.75f)];

    public required CurrencyItem givenCurrency;
    public required Animator animator;

    /// <summary>On the piggy: carries it with a bone of the creature.</summary>
    public required BoneFollower boneFollower;

    public required SpriteRenderer piggyShadow;
    public required Vector3 originalPiggyLocalPos, originalShadowLocalPos;
    public required AnimationSequenceAsset firstSequence, finalSequence;
    public required List<AnimationSequenceAsset> randomSequences;
    public required MachineTimer timer;
    public SoundItem? machineJump, piggy_pickUp, piggy_putDown, piggy_coinDrop;

    /// <summary>Paid, and still in the piggy.</summary>
    readonly Queue<CollectibleReward> coins = [];

    Timer? activeTimer;

    public override string TimerKey => "PiggyBankTimerKey";

    /// <summary>Where its runner stands, with the piggy on its left.</summary>
    protected override Vector3 WayOut => InFront(-MPMSlot.positionOffset.Z, MPMSlot.positionOffset.X);

    Transform Piggy => boneFollower.Transform;

    public override void ActivateMPM(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete)
    {
        const float Near = 2;
        if (!TryTake(animal, onComplete)) return;
        Vector3 from = animal.Transform.Position;
        if (animal.bodyState == GrownAnimal.ANIMAL_BODY_STATE.Dragging)
        {
            animal.DropInto(WayOut, success =>
            {
                if (success) Begin(animal);
                else End(animal, false);
            }, speed: 50);
            return;
        }

        if (Vector3.Distance(from, WayOut) > Near)
        {
            Log.Warning($"Piggybank interaction start, {animal.GetAnimalKey()} had to be teleported from {from}");
            animal.Transform.Position = WayOut;
        }

        Begin(animal);
    }

    public override void GiveOfflineCompletedReward(string animalKey)
    {
        DropCoins(givenCurrency);
        MPMManager.Instance?.ReleaseEntry(animalKey);
    }

    public override void Interrupt(GrownAnimal animal, bool instant, Action? callback)
    {
        if (MPMSlot.activeAnimal == animal)
        {
            AnimationSequencer.Stop(animal);
            End(animal, false);
        }

        callback?.Invoke();
    }

    protected override void OnTap()
    {
        animator.SetTrigger("Click");
        SoundManager.Play(Transform, machineJump);
    }

    /// <summary>Whole seconds until it is full.</summary>
    int CalculateTimeForNextItem(GrownAnimal animal) => (2700 - (300 * animal.GetParamValue(ANIMAL_PARAMS.SLOW_FAST))) / 8;

    void Begin(GrownAnimal animal)
    {
        if (MPMSlot.activeAnimal != animal) return;
        TimeSpan period = TimeSpan.FromSeconds(CalculateTimeForNextItem(animal));

        activeTimer = ResumeTimer((int)period.TotalSeconds);
        MPMManager.Instance?.RecordEntry(this, animal);
        AnimationSequencer.PlaySequence(animal, firstSequence, () => GoOn(animal), (step, share) =>
        {
            if (step == PickUpStep && share > GripPoint && !boneFollower.Enabled)
            {
                PickUp(animal);
                timer.StartTimer(TimerKey, period, out _);
            }
            else if (step == FirstPutDownStep && share >= GripPoint && boneFollower.Enabled)
            {
                PutDown(Transform.ToLocal(animal.Transform.Position + beside));
            }
        });
    }

    /// <summary>Passes the time beside the piggy, as long as there is any.</summary>
    void GoOn(GrownAnimal animal)
    {
        if (MPMSlot.activeAnimal != animal || activeTimer is null) return;
        long left = activeTimer.GetTimeLeft();
        List<AnimationSequenceAsset> fitting = randomSequences.FindAll(sequence => sequence.GetSequenceDuration() < left);
        if (left > finalSequence.GetSequenceDuration() && fitting.Count > 0)
        {
            AnimationSequencer.PlaySequence(animal, Chance.Pick(fitting), () => GoOn(animal));
            return;
        }

        int shaken = 0;
        AnimationSequencer.PlaySequence(animal, finalSequence, () => End(animal, true), (step, share) =>
        {
            if (step == PickUpStep && share > GripPoint && !boneFollower.Enabled)
            {
                PickUp(animal);
            }
            else if (shaken < coinMarks.Length && step == coinMarks[shaken].Step && share >= coinMarks[shaken].Share)
            {
                if (shaken++ == 0) Pay(animal);
                DropCoin();
                SoundManager.Play(Transform, piggy_coinDrop);
            }
            else if (step == LastPutDownStep && share >= GripPoint && boneFollower.Enabled)
            {
                PutDown(originalPiggyLocalPos);
            }
        });
    }

    /// <summary>All at once: whoever leaves between two coins gets each of them, and none again.</summary>
    void Pay(GrownAnimal animal)
    {
        for (int aside = 0; aside > -coinMarks.Length; aside--) coins.Enqueue(MakeCoin(givenCurrency, aside));
        EndRun(animal);
    }

    void DropCoin() => coins.Dequeue().Living()?.StartDropAnimation();

    void PickUp(GrownAnimal animal)
    {
        boneFollower.Skeleton = animal.skeletonAnimation;
        boneFollower.Enabled = true;
        piggyShadow.Owner.SetActive(false);
        SoundManager.Play(Transform, piggy_pickUp);
    }

    void PutDown(Vector3 localPlace)
    {
        Place(localPlace);
        SoundManager.Play(Transform, piggy_putDown);
    }

    /// <summary>The piggy stands on its shadow again, whoever held it.</summary>
    void Place(Vector3 localPlace)
    {
        boneFollower.Enabled = false;
        boneFollower.Skeleton = null;
        Piggy.LocalPosition = localPlace;
        Piggy.LocalRotation = Quaternion.Identity;
        piggyShadow.Transform.LocalPosition = localPlace - originalPiggyLocalPos + originalShadowLocalPos;
        piggyShadow.Owner.SetActive(true);
    }

    void End(GrownAnimal animal, bool success)
    {
        if (MPMSlot.activeAnimal != animal) return;
        while (coins.Count > 0) DropCoin();
        if (success) activeTimer?.DeleteTimer();
        else activeTimer?.StopTimer(activateTimerEndEvent: false);
        EndRun(animal);
        Place(originalPiggyLocalPos);
        MPMSlot.End(success);
    }

    /// <summary>It is paid, or given up.</summary>
    void EndRun(GrownAnimal animal)
    {
        timer.Hide();
        activeTimer = null;
        MPMManager.Instance?.ReleaseEntry(animal.GetAnimalKey());
    }
}
