namespace Mollips;

/// <summary>Base of every window: it opens by growing and closes by shrinking, and while it moves nothing can be pressed.</summary>
public abstract class UserInterfaceBase : Component
{
    /// <summary>Seconds after its opening in which a second tap on its button is one too many.</summary>
    const float SecondTap = 1;

    /// <summary>Windows are flat.</summary>
    static readonly Vector3 full = new(1, 1, 0);

    public float tweenSpeed = 0.35f;
    public Action? onFinishClosing, onFinishOpening;
    public TweenHandle scaleTween;

    /// <summary>On its way to closed; it may still have to finish its opening.</summary>
    protected bool isClosing;

    double openedAt;

    /// <summary>Fully open.</summary>
    public virtual bool isOpen { get; set; }

    /// <summary>On its way to open or to closed.</summary>
    public virtual bool isMoving { get; set; }

    /// <summary>While it is open or moves, no window opens over it.</summary>
    protected static UserInterfaceBase? TopScreen { get => field.Living(); set; }

    /// <summary>It moves, or has only just been opened: nobody wants it to close again. Nor does it open over the top screen.</summary>
    protected bool IsBusy =>
        isMoving || (isOpen ? Time.RealNow < openedAt + SecondTap : TopScreen is { isOpen: true } or { isMoving: true });

    public RectTransform rectTransform { get; private set; } = null!;

    /// <summary>Opens a closed window and closes an open one.</summary>
    public virtual void Open()
    {
        if (IsBusy) return;
        if (isOpen) TweenClose();
        else TweenOpen();
    }

    public virtual void Close()
    {
        if (isClosing) return;
        if (isMoving) TweenCloseInMotion();
        else if (isOpen) TweenClose();
    }

    public virtual void TweenOpen()
    {
        BeginOpening();
        scaleTween = Tween.Scale(rectTransform, full, tweenSpeed).Ease(Ease.ExponentialOut).Then(() =>
        {
            rectTransform.LocalScale = full;
            FinishOpening();
        });
    }

    public virtual void TweenClose() => Shrink(tweenSpeed / 1.5f, Ease.ExponentialIn);

    /// <summary>Closes while the window still opens. The opening ends first, then the closing.</summary>
    public virtual void TweenCloseInMotion() => Shrink(tweenSpeed, Ease.CircularIn);

    public void StopActiveTween(SceneObject target)
    {
        if (scaleTween == default) return;
        EnableInput(true);
        if (target == Owner) scaleTween.Cancel();
    }

    /// <summary>For windows that open in a way of their own: what opens a closed window closes an open one.</summary>
    protected bool MayOpen()
    {
        if (IsBusy) return false;
        if (!isOpen) return true;
        Close();
        return false;
    }

    protected override void Wake() => rectTransform = Owner.RectTransform;

    /// <summary>It takes the place of any other window.</summary>
    protected void BeginOpening()
    {
        openedAt = Time.RealNow;
        Input.AnswerTap();
        Owner.SetActive(true);
        isMoving = true;
        EnableInput(false);
        UIManager.Instance?.SetActiveWindow(this, true);
    }

    protected void FinishOpening()
    {
        isOpen = true;
        isMoving = isClosing;
        EnableInput(!isClosing);
        onFinishOpening?.Invoke();
    }

    protected void BeginClosing()
    {
        isClosing = isMoving = true;
        EnableInput(false);
        Input.AnswerTap();

        // Another one may have taken its place already.
        if (UIManager.Instance is { } windows && windows.GetActiveWindow() == this) windows.RemoveActiveWindow();
    }

    protected void FinishClosing()
    {
        isOpen = isMoving = isClosing = false;
        EnableInput(true);
        onFinishClosing?.Invoke();
        Owner.SetActive(false);
    }

    static void EnableInput(bool enable)
    {
        if (CanvasReferences.Instance?.eventSystem is { } events && events.IsAlive()) events.Enabled = enable;
    }

    void Shrink(float seconds, Ease ease)
    {
        BeginClosing();
        scaleTween = Tween.Scale(rectTransform, Vector3.Zero, seconds).Ease(ease).Then(FinishClosing);
    }
}
