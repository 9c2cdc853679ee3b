namespace Mollips;

/// <summary>A small bubble over something that takes its time: it shows what is left, as a clock and as a bar that fills.</summary>
public abstract class CountdownBubble : Component
{
    /// <summary>Seconds to pop in or out, and the size meanwhile as a share of the final one.</summary>
    const float timeToAnimate = 0.3f;

    /// <summary>The bar; its x scale is how full it is.</summary>
    public required Transform mask;

    public required TextRenderer text;
    public Curve curve = new(new Curve.Key(0, 0), new Curve.Key(1, 1));
    public BubblePosition bubblePosition = BubblePosition.Middle;

    /// <summary>One place for each <see cref="BubblePosition"/>.</summary>
    public Vector3[] bubblePositions = new Vector3[4];

    public Effect? EggSkipParticle;
    public bool isShowing;

    Timer? timer;
    readonly Vector3 finalScale = Vector3.One;

    /// <summary>0 hidden to 1 shown.</summary>
    float scale;

    public enum BubblePosition
    {
        Left,
        Middle,
        Right,
        Down,
    }

    /// <summary>It shows that its time was shortened, and does nothing else meanwhile.</summary>
    public bool animating { get; private set; }

    /// <summary>Shows the timer of this key; one that runs already keeps its time.</summary>
    public Timer StartTimer(string timerKey, TimeSpan timeSpan, out bool wasCompleted)
    {
        timer = TimerManager.Instance!.AddTimer(timerKey, timeSpan, TimerAddRule.Cancel, out wasCompleted);
        timer.StartTimer();
        Show();
        return timer;
    }

    /// <summary>Shortens the timer by a negative span.</summary>
    public void SkipTimer(string timerKey, TimeSpan timeSpan, out bool wasCompleted)
    {
        animating = true;
        TimerManager.Instance!.AddTimer(timerKey, timeSpan, TimerAddRule.ExtendTime, out wasCompleted);
        Tween.Scale(Transform, 0.8f, 1).Ease(Ease.BackOut).Then(() =>
        {
            EggSkipParticle?.Play();
            UpdateText();
            Run(WaitForChange(1));
        });
    }

    public void Show() => Turn(true);

    public void Hide() => Turn(false);

    public void SetBubblePosition(BubblePosition bubblePos)
    {
        bubblePosition = bubblePos;
        Transform.LocalPosition = bubblePositions[(int)bubblePos];
    }

    public Timer? GetTimer() => timer;

    public void UpdateText()
    {
        if (timer is null) return;
        long left = timer.GetTimeLeft();
        if (left == 0) Hide();

        Span<char> clock = stackalloc char[48];
        long hours = left / 3600, minutes = left / 60 % 60, seconds = left % 60;
        bool fits = hours > 0
            ? clock.TryWrite($"<mspace=0.6em>{hours:00}:{minutes:00}:{seconds:00}", out int length)
            : clock.TryWrite($"<mspace=0.6em>{minutes:00}:{seconds:00}", out length);
        if (fits) text.Set(clock[..length]);

        float remaining = Math.Max(timer.GetTargetTime() - Time.UnixNow, 0), total = timer.GetTargetTime() - timer.GetStartTime();
        SetSliderValue(MathExtensions.Remap((remaining == 0 ? 1 : remaining) / (total == 0 ? 1 : total), 1, 0, 0, 1));
    }

    protected override void Wake()
    {
        SetBubblePosition(BubblePosition.Middle);
        Transform.LocalScale = Vector3.Zero;
    }

    // A bubble that was hidden in the middle of it must not stand still for ever.
    protected override void OnDisabled() => animating = false;

    protected override void Update()
    {
        if (isShowing && animating) return;
        if (isShowing) UpdateText();
        if (isShowing ? scale >= 1 : scale <= 0)
        {
            Resize(isShowing ? finalScale : Vector3.Zero);
            return;
        }

        scale += (isShowing ? Time.Delta : -Time.Delta) / timeToAnimate;
        Resize(finalScale * curve.At(Math.Clamp(scale, 0, 1)));
    }

    void SetSliderValue(float value) => mask.LocalScale = new Vector3(Math.Clamp(value, 0, 1), 1, 1);

    IEnumerator<Wait> WaitForChange(float time)
    {
        yield return Wait.Seconds(time);
        if (!isShowing)
        {
            animating = false;
            yield break;
        }

        UpdateText();
        Tween.Scale(Transform, finalScale, 1).Ease(Ease.BackIn).Then(() => animating = false);
    }

    void Turn(bool shown)
    {
        isShowing = shown;
        scale = Transform.LocalScale.X;
    }

    /// <summary>At rest nothing below it needs to be worked out anew.</summary>
    void Resize(Vector3 size)
    {
        if (Transform.LocalScale != size) Transform.LocalScale = size;
    }
}
