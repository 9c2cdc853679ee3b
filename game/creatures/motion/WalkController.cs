namespace Mollips;

/// <summary>
/// Shows how fast a creature walks, and lets it start, stop and turn round as bodies do. How fast it goes is up to whoever moves it: in
/// the house AnimalAI.
/// </summary>
public sealed class WalkController : BaseAnimationController, IEndable
{
    /// <summary>Units per second at which one need not see the feet move.</summary>
    const float Creeping = 0.6f;

    /// <summary>So much of a speed may come and go: who goes at just the speed between a walk and a run keeps its step.</summary>
    const float Wavering = 0.01f;

    const int None = int.MinValue, Stay = 0, WalkRight = 1, RunRight = 2, WalkLeft = -1, RunLeft = -2;

    public WeightedAsset[] stayRefs = [], walkRightRefs = [], walkLeftRefs = [], runRightRefs = [], runLeftRefs = [], stopRightRefs = [],
        stopLeftRefs = [], startRightRefs = [], startLeftRefs = [], turnRightRefs = [], turnLeftRefs = [];

    /// <summary>The least playing speed of a walk or run.</summary>
    public float minTimeScale;

    /// <summary>Changes of speed that call for a stop or a start animation.</summary>
    public float stopSpeed, startSpeed;

    /// <summary>It runs from half of this speed on.</summary>
    public float runSpeed;

    /// <summary>How much longer its steps are than drawn: creatures in front are larger.</summary>
    public float stepLength = 1;

    /// <summary>Dust when it stops.</summary>
    public Template? smokeParticlesTemplate;

    public SoundItem[] footStepSounds = [];

    /// <summary>Steps of birds, and heels that dig into the floor.</summary>
    public SoundItem[] clawStepSounds = [], slideSounds = [];

    public bool playFootStepSounds = true;

    WeightedAnimList stays = new(), walkRights = new(), walkLefts = new(), runRights = new(), runLefts = new(), stopRights = new(),
        stopLefts = new(), startRights = new(), startLefts = new(), turnRights = new(), turnLefts = new();
    TrackEntry? trackEntry;
    bool isBird, isPlayingExtraAnimations, isSettingOut;
    float lastVelocity;
    int previousIndex = None;
    Action? onStep, onSlide;
    SceneObject? activeParticles;

    /// <summary>The heels that it has dug in last.</summary>
    public TrackEntry? LastStop { get; private set; }

    public override void Init()
    {
        base.Init();
        stays = AddRefs(stayRefs, AnimationTrack.TrackBody);
        walkRights = AddRefs(walkRightRefs, AnimationTrack.TrackBody);
        walkLefts = AddRefs(walkLeftRefs, AnimationTrack.TrackBody);
        runRights = AddRefs(runRightRefs, AnimationTrack.TrackBody);
        runLefts = AddRefs(runLeftRefs, AnimationTrack.TrackBody);
        stopRights = AddRefs(stopRightRefs, AnimationTrack.TrackBody);
        stopLefts = AddRefs(stopLeftRefs, AnimationTrack.TrackBody);
        startRights = AddRefs(startRightRefs, AnimationTrack.TrackBody);
        startLefts = AddRefs(startLeftRefs, AnimationTrack.TrackBody);
        turnRights = AddRefs(turnRightRefs, AnimationTrack.TrackBody);
        turnLefts = AddRefs(turnLeftRefs, AnimationTrack.TrackBody);
        controller.AddListener(SpineEventCall);
    }

    public void Init(Action? onStep, Action? onSlide, bool isBird)
    {
        this.onStep = onStep;
        this.onSlide = onSlide;
        this.isBird = isBird;
        Init();
    }

    /// <summary>Called every frame of a movement, with speeds below 0 to the left.</summary>
    public void UpdateMovementAnimation(float targetVelocity, float curVelocity)
    {
        // Who is about to go lifts a foot at once, instead of standing about for another moment.
        if (curVelocity == 0 && targetVelocity != 0) curVelocity = MathF.CopySign(0.01f, targetVelocity);
        if (isPlayingExtraAnimations && !isSettingOut && IsGoingOn(targetVelocity, curVelocity)) isPlayingExtraAnimations = false;
        lastVelocity = curVelocity;
        if (!isPlayingExtraAnimations && ShouldPlayExtraAnimations(targetVelocity, curVelocity))
        {
            PlayExtraAnimations(targetVelocity, curVelocity);
            return;
        }

        if (!isPlayingExtraAnimations && IndexHasChanged(curVelocity))
        {
            previousIndex = GetIndex(curVelocity);
            trackEntry = SetAnimation(previousIndex);
        }

        if (trackEntry is not null) ChangeTimeScale(trackEntry, curVelocity);
    }

    /// <summary>Which animation shows a speed: standing 0, walking 1, running 2, below 0 to the left.</summary>
    public int GetIndex(float curVelocity)
    {
        if (curVelocity == 0) return Stay;
        bool runs = MathF.Abs(curVelocity) >= runSpeed / 2;
        if (curVelocity > 0) return runs ? RunRight : WalkRight;
        return runs ? RunLeft : WalkLeft;
    }

    /// <summary>The next movement begins anew; the body's next animation is up to the caller.</summary>
    public void End(bool instant, Action? callback)
    {
        if (activeParticles != null)
        {
            activeParticles.Transform.SetParent(null);
            activeParticles.Get<Effect>()?.Stop();
        }

        previousIndex = None;
        isPlayingExtraAnimations = false;
        callback?.Invoke();
    }

    bool IndexHasChanged(float curVelocity) =>
        GetIndex(curVelocity * (1 - Wavering)) != previousIndex && GetIndex(curVelocity * (1 + Wavering)) != previousIndex;

    /// <summary>It is to get slower: nobody digs the heels in to run faster.</summary>
    bool ShouldStop(float targetVelocity, float curVelocity) =>
        MathF.Abs(curVelocity) > runSpeed / 2 && (curVelocity - targetVelocity) * MathF.Sign(curVelocity) > stopSpeed;

    bool ShouldTurnAround(float targetVelocity, float curVelocity) => targetVelocity * curVelocity < 0;

    bool ShouldJumpStart(float targetVelocity, float curVelocity) =>
        MathF.Abs(targetVelocity) >= runSpeed && MathF.Abs(curVelocity - targetVelocity) > startSpeed;

    bool ShouldPlayExtraAnimations(float targetVelocity, float curVelocity) =>
        ShouldStop(targetVelocity, curVelocity) || ShouldTurnAround(targetVelocity, curVelocity)
            || ShouldJumpStart(targetVelocity, curVelocity);

    TrackEntry SetAnimation(int index) => controller.SetAnimation(
        (index switch
        {
            WalkRight => walkRights,
            RunRight => runRights,
            WalkLeft => walkLefts,
            RunLeft => runLefts,
            _ => stays,
        }).Anim(-1),
        loop: true);

    /// <summary>Plays a walk or run as fast as the feet must go.</summary>
    void ChangeTimeScale(TrackEntry entry, float curVelocity)
    {
        float band = runSpeed / 2, speed = MathF.Abs(curVelocity);
        if (speed > band * (1 + Wavering)) speed -= band;
        entry.TimeScale = Math.Clamp(speed / band / stepLength, minTimeScale, 1);
    }

    void PlayExtraAnimations(float target, float current)
    {
        bool isLeft = current < 0;
        TrackEntry? last = null;
        if (ShouldStop(target, current))
        {
            last = LastStop = controller.SetAnimation((isLeft ? stopLefts : stopRights).Anim(-1), loop: false);
            activeParticles = smokeParticlesTemplate?.Copy(Owner);
            activeParticles?.Destroy(after: last.Duration);
        }

        if (ShouldTurnAround(target, current)) last = Append(last, isLeft ? turnLefts : turnRights);
        isSettingOut = ShouldJumpStart(target, current);
        if (isSettingOut) last = Append(last, target < 0 ? startLefts : startRights);
        previousIndex = None;
        isPlayingExtraAnimations = true;
        trackEntry = last!;
        trackEntry.TimeScale = 1;
        trackEntry.Completed += GoOn;
    }

    /// <summary>Its body gathers speed again: the feet must not stand still until they have stopped or turned to the end.</summary>
    bool IsGoingOn(float targetVelocity, float curVelocity) =>
        targetVelocity * curVelocity > 0 && MathF.Abs(curVelocity) > MathF.Max(MathF.Abs(lastVelocity), Creeping);

    TrackEntry Append(TrackEntry? last, WeightedAnimList list) => last is null
        ? controller.SetAnimation(list.Anim(-1), loop: false)
        : controller.AddToPlaySequence(list.Anim(-1), loop: false, delay: 0);

    void GoOn(TrackEntry entry)
    {
        if (entry == trackEntry) isPlayingExtraAnimations = false;
    }

    void SpineEventCall(TrackEntry entry, SkeletonEvent e)
    {
        // Nobody hears steps in other rooms, and many feet would make many sounds.
        bool isHeard = playFootStepSounds && Get<SkeletonRenderer>() is not { IsVisible: false };
        if (e.Name == "slide")
        {
            if (isHeard && slideSounds.Length > 0) SoundManager.PlayRandom(Transform, slideSounds);
            onSlide?.Invoke();
        }

        if (e.Name != (isBird ? "birdstep" : "step")) return;
        SoundItem[] steps = isBird && clawStepSounds.Length > 0 ? clawStepSounds : footStepSounds;
        if (isHeard && steps.Length > 0 && SoundManager.PlayRandom(Transform, steps) is { } step)
        {
            step.pitch = Chance.Range(0.87f, 1.13f);
            step.volume = Chance.Range(0.9f, 1.1f);
        }

        onStep?.Invoke();
    }
}
