namespace Mollips;

/// <summary>A speech bubble that hangs on a point of the world, on the side where there is room for it.</summary>
public abstract class GenericPurchasePopUp : UserInterfaceBase
{
    const float ShadeDepth = 10;

    /// <summary>The whole screen, and the body of the bubble.</summary>
    public required RectTransform canvasRect, background;

    /// <summary>The pointer lies in the body, between its rim and its sheet; its shade falls straight down.</summary>
    public required RectTransform arrow, arrowShade;

    /// <summary>How far the body reaches beyond its content on each side.</summary>
    public float backgroundSide = 40;

    /// <summary>So near the left and the right edge, in shares of the screen, the bubble stands beside its point.</summary>
    public float distLeft, distRight;

    public SoundItem? openCloseSound;

    /// <summary>It leads somewhere else already: into a minigame or an ad.</summary>
    protected bool transitioning;

    /// <summary>What was asked for while it closed.</summary>
    Action? afterwards;

    /// <summary>Where the body lies, seen from the point.</summary>
    public enum ContentDirection
    {
        Up,
        Down,
        Left,
        Right,
    }

    /// <param name="point">Where it hangs: 0,0 is the lower left corner of the view, 1,1 the upper right.</param>
    /// <param name="overlap">How far the body lies over the pointer, above or below the point and beside it.</param>
    /// <param name="overrideDistances">The margins stay as they are set.</param>
    public void UpdatePosition(Vector2 point, Vector2 overlap, bool overrideDistances)
    {
        // Half of a large box may be in view without its lock.
        point = Vector2.Clamp(point, Vector2.Zero, Vector2.One);
        Vector2 screen = canvasRect.Size, pointer = arrow.Size, body = background.Size * background.LocalScale.XY();
        rectTransform.LocalPosition = ((point - new Vector2(0.5f)) * screen).At(0);
        if (!overrideDistances)
        {
            distLeft = ((3 * backgroundSide) + pointer.X) / screen.X;
            distRight = ((3 * backgroundSide) + (pointer.X / 2)) / screen.X;
        }

        ContentDirection side = point.X > 1 - distRight ? ContentDirection.Left
            : point.X < distLeft ? ContentDirection.Right
            : point.Y > 0.5f ? ContentDirection.Down
            : ContentDirection.Up;

        // Along the screen the body slides from one end of the pointer to the other.
        float reach = (body.X - pointer.X) / 2;
        float along = Math.Clamp(MathExtensions.Remap(point.X, distLeft, 1 - distRight, 0, 1), 0, 1);
        float above = (body.Y / 2) + pointer.Y - overlap.X, beside = (body.X / 2) + backgroundSide + (pointer.X / 2) - overlap.Y;
        (arrow.LocalAngle, background.AnchoredPosition) = side switch
        {
            ContentDirection.Up => (0f, new Vector2(float.Lerp(reach, -reach, along), above)),
            ContentDirection.Down => (180f, new Vector2(float.Lerp(reach, -reach, along), -above)),
            ContentDirection.Left => (90f, new Vector2(-beside, 0)),
            _ => (-90f, new Vector2(beside, 0)),
        };
        arrowShade.LocalAngle = arrow.LocalAngle;
        arrow.AnchoredPosition = -background.AnchoredPosition / background.LocalScale.XY();
        arrowShade.AnchoredPosition = arrow.AnchoredPosition - new Vector2(0, ShadeDepth);
    }

    public override void Close() => CloseWindow(then: null);

    protected override void Start()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    protected override void OnEnabled() => TouchControls.Instance?.TouchBeganEvent += OnTouchBegan;

    protected override void OnDisabled() => TouchControls.Instance?.TouchBeganEvent -= OnTouchBegan;

    /// <summary>Right before it closes.</summary>
    protected virtual void OnClosing() { }

    /// <summary>Opens where it has been placed; the world still takes touches.</summary>
    protected void Grow()
    {
        SoundManager.Play(openCloseSound);
        Input.AnswerTap();
        isMoving = true;
        UIManager.Instance?.SetActiveDrawingWindow(this, changeTouchValue: false);
        scaleTween.Cancel();
        scaleTween = Tween.Scale(rectTransform, 1, tweenSpeed).Ease(Ease.ExponentialOut).Then(() =>
        {
            isOpen = true;
            isMoving = false;
            onFinishOpening?.Invoke();
        });
    }

    /// <param name="then">Of several calls while it closes the last one counts.</param>
    protected void CloseWindow(Action? then)
    {
        afterwards = then;
        if (isClosing || (!isOpen && !isMoving)) return;
        isClosing = isMoving = true;
        OnClosing();
        if (UIManager.Instance is { } windows)
        {
            windows.RemoveActiveDrawingWindowWithoutClose();

            // Another bubble has been open above this one.
            if (windows.GetActiveWindow() == this) windows.RemoveActiveWindowWithoutClose();
        }

        SoundManager.Play(openCloseSound);
        scaleTween.Cancel();
        scaleTween = Tween.Scale(rectTransform, 0, tweenSpeed / 2).Ease(Ease.CircularOut).Then(() =>
        {
            isOpen = isMoving = isClosing = false;
            Owner.SetActive(false);
            afterwards?.Invoke();
        });
    }

    /// <summary>A tap on the world closes it, but not a hand that has rested there before it opened, nor one that still drums there.</summary>
    void OnTouchBegan(TouchInput touch)
    {
        if (!transitioning && !Input.IsDrumming && touch.type != TouchInput.TOUCH_TYPE.UI && touch.touch.Phase == TouchPhase.Began) Close();
    }
}
