namespace Mollips;

/// <summary>Lets a creature jump to a point in an arc, and bounce on the spot.</summary>
public sealed class JumpingController : BaseAnimationController, IEndable
{
    /// <summary>Units per second, least seconds and heights of a jump that follows from its distance.</summary>
    const float JUMP_TIME_CONSTANT = 5, MIN_JUMP_TIME = 0.8f, MIN_HEIGTH = 0.2f, MAX_HEIGHT = 1.5f;

    /// <summary>Asks for the time or height that is set here.</summary>
    const float Default = -1;

    static readonly Curve upAndDown = new(new Curve.Key(0, 0), new Curve.Key(0.5f, 1, 0.5f, 0.5f), new Curve.Key(1, 0));

    public WeightedAsset[] jumpStartLeftRefs = [], jumpStartRightRefs = [], jumpFlyLeftRefs = [], jumpFlyRightRefs = [],
        jumpEndStrictLeftRefs = [], jumpEndStrictRightRefs = [], jumpEndLeftRefs = [], jumpEndRightRefs = [], bounceRefs = [];
    public float defaultTime = 1, defaultHeight = 1;
    public float slideDistancePerSecond;
    public Template? smokeParticlesTemplate;

    readonly Curve slideCurve = Curve.EaseInOut;

    /// <summary>0 to 1 in the air, 1 from the touch-down on, -1 when it is over.</summary>
    float progress = -1;

    WeightedAnimList jumpStartLefts = new(), jumpStartRights = new(), jumpFlyLefts = new(), jumpFlyRights = new();
    WeightedAnimList jumpEndStrictLefts = new(), jumpEndStrictRights = new(), jumpEndLefts = new(), jumpEndRights = new(), bounces = new();
    Routine? currentJump;
    Action<bool>? onJumpEnd;
    Action? onGroundHit, endCallback;
    bool startSlide, firstTimeSetupDone;

    public bool isJumping { get; private set; }

    public float GetProgress() => progress;

    public override void Init()
    {
        base.Init();
        jumpStartLefts = AddRefs(jumpStartLeftRefs, AnimationTrack.TrackBody);
        jumpStartRights = AddRefs(jumpStartRightRefs, AnimationTrack.TrackBody);
        jumpFlyLefts = AddRefs(jumpFlyLeftRefs, AnimationTrack.TrackBody);
        jumpFlyRights = AddRefs(jumpFlyRightRefs, AnimationTrack.TrackBody);
        jumpEndStrictLefts = AddRefs(jumpEndStrictLeftRefs, AnimationTrack.TrackBody);
        jumpEndStrictRights = AddRefs(jumpEndStrictRightRefs, AnimationTrack.TrackBody);
        jumpEndLefts = AddRefs(jumpEndLeftRefs, AnimationTrack.TrackBody);
        jumpEndRights = AddRefs(jumpEndRightRefs, AnimationTrack.TrackBody);
        bounces = AddRefs(bounceRefs, AnimationTrack.TrackBody);
    }

    /// <summary>Winds up, flies and lands.</summary>
    /// <param name="time">Seconds in the air; -1 for the usual ones.</param>
    /// <param name="onJumpEnd">Whether nobody broke it off.</param>
    public void JumpTo(Vector3 end, float time, float height, JumpLandingType type, bool jumpInLocalSpace, Action<bool>? onJumpEnd,
        Action? onGroundHit) => Jump(end, time, height, type, jumpInLocalSpace, onJumpEnd, onGroundHit, instantStart: false);

    /// <summary>The same without winding up.</summary>
    public void JumpToInstant(Vector3 end, float time, float height, JumpLandingType type, bool jumpInLocalSpace, Action<bool>? onJumpEnd,
        Action? onGroundHit) => Jump(end, time, height, type, jumpInLocalSpace, onJumpEnd, onGroundHit, instantStart: true);

    /// <summary>Time and height follow from the distance; the speed has no say.</summary>
    public void JumpToDynamic(Vector3 end, float speed, JumpLandingType type, bool jumpInLocalSpace, Action<bool>? onJumpEnd,
        Action? onGroundHit, bool instantStart)
    {
        float time = MathF.Max(Vector3.Distance(GetPlace(jumpInLocalSpace), end) / JUMP_TIME_CONSTANT, MIN_JUMP_TIME);
        float height = Math.Clamp(4 * time * time, MIN_HEIGTH, MAX_HEIGHT);
        Jump(end, time, height, type, jumpInLocalSpace, onJumpEnd, onGroundHit, instantStart);
    }

    /// <summary>Bounces where it stands; each bounce takes as long as its animation.</summary>
    /// <param name="delay">Seconds on the ground between two bounces, the last ones of the animation.</param>
    public void Bounce(int amountOfBounces, float speed, float height, Action<bool>? onEnd, float delay, Action? onBounceStart,
        Action? onBounceEnd)
    {
        Begin(Play(), onEnd, onGroundHit: null);

        IEnumerator<Wait> Play()
        {
            for (int i = 0; i < amountOfBounces; i++)
            {
                onBounceStart?.Invoke();
                float duration = controller.SetAnimation(bounces.Anim(-1), loop: false).AnimationEnd - delay, floor = Transform.Position.Y;
                for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
                {
                    float lift = height * Math.Clamp(upAndDown.At(elapsed / duration), 0, 1);
                    Transform.Position = Transform.Position with { Y = floor + lift };
                    yield return Wait.NextFrame;
                }

                Transform.Position = Transform.Position with { Y = floor };
                onBounceEnd?.Invoke();
                yield return Wait.Seconds(delay);
            }

            Finish();
        }
    }

    /// <summary>At once: it stays where it is. Else it finishes the jump first, which then counts as broken off.</summary>
    public void End(bool instant, Action? callback)
    {
        endCallback += callback ?? DoNothing;
        if (!instant && isJumping) return;
        currentJump?.Stop();
        Finish();
    }

    protected override void OnDestroyed()
    {
        if (firstTimeSetupDone) controller.RemoveListener(OnSkeletonEvent);
    }

    static void DoNothing() { }

    void Jump(Vector3 end, float time, float height, JumpLandingType type, bool isLocal, Action<bool>? onJumpEnd, Action? onGroundHit,
        bool instantStart)
    {
        if (time == Default) time = defaultTime;
        if (height == Default) height = defaultHeight;
        if (!firstTimeSetupDone) controller.AddListener(OnSkeletonEvent);
        firstTimeSetupDone = true;
        Begin(Play(), onJumpEnd, onGroundHit);

        IEnumerator<Wait> Play()
        {
            progress = 0;
            Vector3 start = GetPlace(isLocal);
            bool isLeft = start.X > end.X;
            if (!instantStart) yield return Wait.Seconds(Show(isLeft ? jumpStartLefts : jumpStartRights).AnimationEnd);

            // It stretches, tucks in its legs and reaches for the ground once, however far it flies.
            TrackEntry flight = Show(isLeft ? jumpFlyLefts : jumpFlyRights);
            flight.TimeScale = flight.AnimationEnd / time;
            for (float elapsed = Time.Delta; elapsed < time; elapsed += Time.Delta)
            {
                progress = elapsed / time;
                SetPlace(Vector3.Lerp(start, end, progress) + new Vector3(0, 4 * height * progress * (1 - progress), 0), isLocal);
                yield return Wait.NextFrame;
            }

            progress = 1;
            SetPlace(end, isLocal);
            bool slides = type == JumpLandingType.Slide || (type == JumpLandingType.Any && Chance.Range(0, 2) == 0);
            if (slides)
            {
                for (IEnumerator<Wait> slide = Slide(end, isLeft, isLocal); slide.MoveNext();) yield return slide.Current;
            }
            else if (type == JumpLandingType.None)
            {
                onGroundHit?.Invoke();
            }
            else
            {
                yield return Wait.Seconds(Show(isLeft ? jumpEndStrictLefts : jumpEndStrictRights).AnimationEnd);
            }

            Finish();
        }
    }

    /// <summary>Lands and slides on, from the moment in the landing at which its feet lose their hold.</summary>
    IEnumerator<Wait> Slide(Vector3 from, bool isLeft, bool isLocal)
    {
        startSlide = false;
        TrackEntry landing = Show(isLeft ? jumpEndLefts : jumpEndRights);
        while (!startSlide && !landing.IsComplete) yield return Wait.NextFrame;
        float slideTime = landing.AnimationEnd - landing.AnimationTime;
        smokeParticlesTemplate?.Copy(Owner).Destroy(after: slideTime);
        Vector3 target = from + new Vector3((isLeft ? -1 : 1) * slideTime * slideDistancePerSecond, 0, 0);
        for (float elapsed = Time.Delta; elapsed < slideTime; elapsed += Time.Delta)
        {
            SetPlace(Vector3.Lerp(from, target, Math.Clamp(slideCurve.At(elapsed / slideTime), 0, 1)), isLocal);
            yield return Wait.NextFrame;
        }

        SetPlace(target, isLocal);
    }

    /// <summary>Takes the place of what still ran. Whoever waits for the end of that need not wait for this one.</summary>
    void Begin(IEnumerator<Wait> motion, Action<bool>? onJumpEnd, Action? onGroundHit)
    {
        currentJump?.Stop();
        Action? waiting = endCallback;
        endCallback = null;
        this.onJumpEnd = onJumpEnd;
        this.onGroundHit = onGroundHit;
        isJumping = true;
        currentJump = Run(motion);
        waiting?.Invoke();
    }

    void Finish()
    {
        Action<bool>? jumpEnded = onJumpEnd;
        Action? waiting = endCallback;
        onJumpEnd = null;
        onGroundHit = endCallback = null;
        currentJump = null;
        isJumping = false;
        progress = -1;
        jumpEnded?.Invoke(waiting is null);
        waiting?.Invoke();
    }

    void OnSkeletonEvent(TrackEntry entry, SkeletonEvent e)
    {
        if (e.Name == "slideStart") startSlide = true;
        else if (e.Name == "groundHit") onGroundHit?.Invoke();
    }

    TrackEntry Show(WeightedAnimList list) => controller.SetAnimation(list.Anim(-1), loop: false);

    Vector3 GetPlace(bool isLocal) => isLocal ? Transform.LocalPosition : Transform.Position;

    void SetPlace(Vector3 place, bool isLocal)
    {
        if (isLocal) Transform.LocalPosition = place;
        else Transform.Position = place;
    }
}
