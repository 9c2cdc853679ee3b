namespace Mollips;

/// <summary>A small bubble over something that takes its time: it shows what is left, as a clock and as a bar that fills.</summary>
public abstract class CountdownBubble : Component
{
    /// <summary>Seconds to pop in or out.</summary>
    const float timeToAnimate = 0.3f;

    /// <summary>The bar; its x scale is how full it is.</summary>
    public required Transform mask;

    public required TextRenderer text;

    /// <summary>Its size by how far it has popped in.</summary>
    public Curve curve = new(new Curve.Key(0, 0), new Curve.Key(1, 1));
    public BubblePosition bubblePosition = BubblePosition.Middle;

    /// <summary>One place for each <see cref="BubblePosition"/>.</summary>
    public Vector3[] bubblePositions = new Vector3[4];

    public Effect? EggSkipParticle;

    Timer? timer;

    /// <summary>How far it has popped in: 0 hidden to 1 shown.</summary>
    float scale;

    public enum BubblePosition
    {
        Left,
        Middle,
        Right,
        Down,
    }

    public bool isShowing { get; private set; }

    /// <summary>It is squeezed for a while, since its time was shortened, and does nothing else.</summary>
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

        float total = timer.GetTargetTime() - timer.GetStartTime();
        SetSliderValue(MathExtensions.Remap((left == 0 ? 1 : left) / (total == 0 ? 1 : total), 1, 0, 0, 1));
    }

    protected override void Wake()
    {
        SetBubblePosition(BubblePosition.Middle);
        Transform.LocalScale = Vector3.Zero;
    }

    protected override void OnDisabled() => EndSqueeze();

    protected override void Update()
    {
        if (animating) return;
        if (isShowing) UpdateText();
        if (scale == (isShowing ? 1 : 0)) return;
        scale = Math.Clamp(scale + ((isShowing ? Time.Delta : -Time.Delta) / timeToAnimate), 0, 1);
        Transform.LocalScale = new Vector3(curve.At(scale));
    }

    void SetSliderValue(float value) => TimeBar.Fill(mask, value);

    IEnumerator<Wait> WaitForChange(float time)
    {
        yield return Wait.Seconds(time);
        if (!animating) yield break;
        UpdateText();
        Tween.Scale(Transform, 1, 1).Ease(Ease.BackIn).Then(() => animating = false);
    }

    void Turn(bool shown)
    {
        if (isShowing == shown) return;
        isShowing = shown;
        EndSqueeze();
    }

    /// <summary>It pops in or out from the size that it has.</summary>
    void EndSqueeze()
    {
        animating = false;
        Tween.Cancel(Owner);
        scale = Math.Clamp(Transform.LocalScale.X, 0, 1);
    }
}
