namespace Mollips;

/// <summary>Lets a creature sleep: it lies down, breathes, dreams and turns, and wakes up.</summary>
public sealed class SleepController : BaseAnimationController, IEndable
{
    const float ActionTime = 8, TURN_AROUND_CHANCE = 0.5f;

    public WeightedAssetSound[] sleepStartRightRefs = [], sleepStartLeftRefs = [], sleepRightRefs = [], sleepLeftRefs = [],
        sleepStopRightRefs = [], sleepStopLeftRefs = [], sleepActionRightRefs = [], sleepActionLeftRefs = [], sleepTurnRightRefs = [],
        sleepTurnLeftRefs = [];

    /// <summary>For a creature that sleeps where it cannot lie: it sits.</summary>
    public WeightedAssetSound[] sleepStartNeutralRefs = [], sleepNeutralRefs = [], sleepStopNeutralRefs = [], sleepActionNeutralRefs = [];

    /// <summary>What rises from its head while it is fast asleep.</summary>
    public Template? dreamTemplate;

    readonly List<Action> endCallbacks = [];
    Poses rights, lefts, neutrals;
    SleepData data;
    Direction sleepDirection;
    double timer;
    bool isStopping;
    Routine? sleep;
    TrackEntry? dozing, waking;
    Action<bool, float>? onSleepEnd;
    SoundObject? sleepSound;
    SceneObject? dreams;

    public bool IsSleeping { get; private set; }

    /// <summary>Its head is on the pillow: it has sunk down, and does not sit up yet.</summary>
    public bool IsLying
    {
        get
        {
            const float SunkDown = 0.6f, SitsUp = 0.2f;
            if (!IsSleeping) return false;
            return waking is null
                ? dozing is null || dozing.TrackTime >= dozing.Duration * SunkDown
                : waking.TrackTime < waking.Duration * SitsUp;
        }
    }

    Poses Side => sleepDirection switch
    {
        Direction.Right => rights,
        Direction.Left => lefts,
        _ => neutrals,
    };

    float Fraction => data.end > data.start ? (float)Math.Clamp((timer - data.start) / (data.end - data.start), 0, 1) : 1;

    public override void Init()
    {
        base.Init();
        rights = new(
            Add(sleepStartRightRefs), Add(sleepRightRefs), Add(sleepActionRightRefs), Add(sleepTurnRightRefs), Add(sleepStopRightRefs));
        lefts = new(Add(sleepStartLeftRefs), Add(sleepLeftRefs), Add(sleepActionLeftRefs), Add(sleepTurnLeftRefs), Add(sleepStopLeftRefs));
        WeightedAnimSoundList nods = Add(sleepActionNeutralRefs);
        neutrals = new(Add(sleepStartNeutralRefs), Add(sleepNeutralRefs), nods, nods, Add(sleepStopNeutralRefs));

        WeightedAnimSoundList Add(WeightedAssetSound[] refs) => AddRefs(refs, AnimationTrack.TrackBody);
    }

    /// <param name="onEnd">Whether it slept to the end, and which share of the time it slept.</param>
    public void StartSleepFor(SleepData data, Direction dir, Action<bool, float>? onEnd)
    {
        if (IsSleeping)
        {
            Log.Warning("Attempted to inititate a sleep cycle when there is an active one already!");
            End(instant: true, null);
        }

        this.data = data;
        sleepDirection = dir;
        onSleepEnd = onEnd;
        IsSleeping = true;
        isStopping = false;
        sleep = Run(Sleep());
    }

    public void End(bool instant, Action? callback)
    {
        if (!IsSleeping)
        {
            callback?.Invoke();
            return;
        }

        sleepSound?.Stop();
        if (callback is not null) endCallbacks.Add(callback);
        if (instant)
        {
            sleep?.Stop();
            Finish(isComplete: false, Fraction);
        }
        else if (!isStopping)
        {
            sleep?.Stop();
            WakeUp(isComplete: false, Fraction);
        }
    }

    /// <summary>It moves and purrs as it does now and again, and sleeps on.</summary>
    public void Stir()
    {
        if (!IsLying || isStopping) return;
        Play(Side.Action);
        QueueSleep();
    }

    IEnumerator<Wait> Sleep()
    {
        timer = Time.UnixNow;
        dozing = Time.UnixNow == data.start ? Play(Side.Start) : null;
        QueueSleep();
        float untilAction = ActionTime;
        while (timer < data.end)
        {
            yield return Wait.NextFrame;
            timer += Time.Delta;
            untilAction -= Time.Delta;
            if (untilAction > 0 || timer >= data.end) continue;
            untilAction = ActionTime;
            if (Chance.Range(0f, 1f) < TURN_AROUND_CHANCE)
            {
                Play(Side.Turn);
                sleepDirection = sleepDirection switch
                {
                    Direction.Right => Direction.Left,
                    Direction.Left => Direction.Right,
                    _ => Direction.Neutral,
                };
            }
            else
            {
                Play(Side.Action);
            }

            QueueSleep();
        }

        sleepSound?.Stop();
        WakeUp(isComplete: true, 1);
    }

    /// <summary>Awake when the animation has completed, or when another one has taken its place.</summary>
    void WakeUp(bool isComplete, float fraction)
    {
        isStopping = true;
        EndDreams();
        waking = Play(Side.Stop);
        waking.Completed += IsAwake;
        waking.Ended += IsAwake;

        void IsAwake(TrackEntry entry)
        {
            if (ReferenceEquals(entry, waking)) Finish(isComplete, fraction);
        }
    }

    /// <summary>Free to do anything else before anybody is told, since they may start the next thing at once.</summary>
    void Finish(bool isComplete, float fraction)
    {
        if (!IsSleeping) return;
        IsSleeping = false;
        EndDreams();
        waking = null;
        Action<bool, float>? slept = onSleepEnd;
        Action[] waiting = [.. endCallbacks];
        onSleepEnd = null;
        endCallbacks.Clear();
        if (isComplete) slept?.Invoke(true, fraction);
        foreach (Action callback in waiting) callback();
        if (!isComplete) slept?.Invoke(false, fraction);
    }

    TrackEntry Play(WeightedAnimSoundList list)
    {
        TrackEntry entry = controller.SetAnimation(list.Anim(-1), loop: false);
        PlaySound(list);
        return entry;
    }

    void QueueSleep()
    {
        WeightedAnimSoundList list = Side.Sleep;
        TrackEntry entry = controller.AddToPlaySequence(list.Anim(-1), loop: true, delay: 0);
        entry.Started += Breathe;
        entry.Completed += Breathe;

        void Breathe(TrackEntry _)
        {
            if (!IsSleeping || isStopping) return;
            dreams ??= dreamTemplate?.Copy(Owner);
            PlaySound(list);
        }
    }

    void EndDreams()
    {
        const float LastDream = 0.3f;
        if (dreams == null) return;
        dreams.Get<Effect>()?.Vanish(LastDream);
        dreams.Destroy(after: LastDream);
        dreams = null;
    }

    void PlaySound(WeightedAnimSoundList list) => sleepSound = SoundManager.Play(Transform, list.GetCurrentSound());

    readonly record struct Poses(
        WeightedAnimSoundList Start,
        WeightedAnimSoundList Sleep,
        WeightedAnimSoundList Action,
        WeightedAnimSoundList Turn,
        WeightedAnimSoundList Stop);
}
