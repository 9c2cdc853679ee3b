namespace Mollips;

/// <summary>
/// The hand that shows what to touch next: it taps at one thing, or glides from one to another, and comes again after a while.
/// </summary>
public sealed class ActionHint : PressableHint
{
    const float moveSpeed = 8;
    const float animRepeatWait = 10, animShowTime = 5;

    /// <summary>The hand, and what it carries.</summary>
    public required SpriteRenderer rend, load;

    Vector3 fromOffset, toOffset, defaultSize;
    Transform? startTransform, endTransform;
    MoveType currentMoveType = MoveType.Stacionary;
    MoveState currentMoveState;
    bool movementEnabled;
    TweenHandle currentTween;

    public enum MoveType
    {
        /// <summary>From the start to the end, over and over.</summary>
        OnlyForward = 0,
        Stacionary = 1,
    }

    enum MoveState
    {
        Spawning = 0,
        MovingToEnd = 2,
        Ending = 3,
    }

    /// <summary>So near that it also shows while a window cuts off the house.</summary>
    static float Depth => (Camera.Main?.Transform.Position.Z ?? 0) + CameraController.UI_FAR_CLIP_PLANE - 1;

    /// <summary>The lower, the more urgent.</summary>
    public int priority { get; private set; }

    /// <summary>It has shown where to go, and will show it again.</summary>
    public bool IsResting { get; private set; }

    /// <summary>What it points at, or where it begins to lead from.</summary>
    public Transform? StartTransform => startTransform;

    /// <summary>It shows what the player may do, not what somebody needs.</summary>
    public bool IsOffer => priority >= TutorialManager.Offer;

    /// <summary>What it points at, if that can call too.</summary>
    public ICaller? Caller => (endTransform ?? startTransform).Living()?.Owner.GetInParents<ICaller>();

    public void ShowHint(
        Transform? start, Vector3 fromOffset, Transform? end, Vector3 toOffset, MoveType moveType, float initialWaitTime,
        int priority)
    {
        if (this.IsMarked() || start == null) return;
        this.priority = priority;
        (startTransform, this.fromOffset, endTransform, this.toOffset) = (start, fromOffset, end, toOffset);
        currentMoveType = end == null ? MoveType.Stacionary : moveType;
        currentTween.Cancel();
        movementEnabled = false;
        MoveTo(start.Position + fromOffset);
        StopAllRoutines();
        Run(Appear(initialWaitTime));
    }

    public void HideHint(Action? onComplete)
    {
        currentTween.Cancel();
        Transform.LocalScale = Vector3.Zero;
        Hide();
        onComplete?.Invoke();
    }

    /// <summary>The player looks for something to do: it waits no longer.</summary>
    public void Hurry()
    {
        if (!IsShown) ShowHint(startTransform, fromOffset, endTransform, toOffset, currentMoveType, 0, priority);
    }

    public override void Hide()
    {
        base.Hide();
        SetVisible(false);
    }

    public override void Show()
    {
        base.Show();
        SetVisible(IsShown);
    }

    public override Vector3 GetPosition() => Transform.Position;

    /// <summary>A hand whose fingertip is out of view shows nothing, however much is left of the rest.</summary>
    public override float GetHintSize() => 0;

    protected override void Wake()
    {
        defaultSize = new Vector3(0.8f);
        Transform.LocalScale = Vector3.Zero;
    }

    protected override void Update()
    {
        // With nothing left to point at, it would only keep others from pointing.
        if (startTransform == null || (endTransform is not null && endTransform == null) || IsElsewhere(startTransform))
        {
            ActionHintManager.Instance?.HideHint(this);
            return;
        }

        // Nothing below a window can be touched.
        SetVisible(IsShown && !WindowVeil.IsNeeded);
        Vector3 start = startTransform.Position + fromOffset, end = endTransform is null ? start : endTransform.Position + toOffset;
        if (!movementEnabled)
        {
            if (currentMoveState == MoveState.Spawning) MoveTo(start);
            else if (currentMoveState == MoveState.Ending) MoveTo(end);
            return;
        }

        bool leads = currentMoveType == MoveType.OnlyForward;
        Vector2 target = (leads ? end : start).XY(), way = target - Transform.Position.XY();
        float distance = way.Length(), step = moveSpeed * Time.Delta;
        MoveTo((distance <= step ? target : Transform.Position.XY() + (way * (step / distance))).At(Depth));
        if (leads && Vector2.DistanceSquared(Transform.Position.XY(), target) < 0.1f * 0.1f) GoBack();
    }

    protected override void OnDestroyed() => currentTween.Cancel();

    void SetVisible(bool visible) => rend.Enabled = load.Enabled = visible;

    /// <summary>It has shown enough: it goes, and comes again later.</summary>
    void GoBack()
    {
        currentTween.Cancel();
        movementEnabled = false;
        currentMoveState = MoveState.Ending;
        currentTween = Tween.Scale(Transform, 0, 0.5f).Ease(Ease.BackIn).Then(() => Run(Repeat()));
    }

    /// <summary>What it offers is out of view, while the player looks at something as good.</summary>
    bool IsElsewhere(Transform place) => IsOffer && !HouseController.IsInSight(place.Position.X)
        && ItemManager.Instance?.HasOfferInView() == true;

    void MoveTo(Vector3 place) => Transform.Position = place with { Z = Depth };

    IEnumerator<Wait> Appear(float wait)
    {
        yield return Wait.Seconds(wait);
        IsResting = false;
        Show();
        if (Caller is Component thing) HouseController.Instance?.MakeRoomFor(thing.Transform);
        currentMoveState = MoveState.Spawning;
        Transform.LocalScale = Vector3.Zero;
        currentTween = Tween.Scale(Transform, defaultSize, 0.9f).Ease(Ease.BackOut);
        yield return Wait.Seconds(0.9f);
        movementEnabled = true;
        if (currentMoveType == MoveType.OnlyForward)
        {
            currentMoveState = MoveState.MovingToEnd;
            yield break;
        }

        currentTween = Tween.Scale(Transform, defaultSize * 0.8f, 1).Ease(Ease.SineInOut).BackAndForth();
        yield return Wait.Seconds(animShowTime);
        GoBack();
    }

    IEnumerator<Wait> Repeat()
    {
        HideHint(null);
        IsResting = true;
        currentMoveState = MoveState.Spawning;
        yield return Wait.Seconds(animRepeatWait);
        ShowHint(startTransform, fromOffset, endTransform, toOffset, currentMoveType, 0, priority);
    }
}
