namespace Mollips;

/// <summary>A speech bubble with one picture; it grows in and shrinks away.</summary>
public sealed class DialogBubble : Component
{
    const float timeToAnimate = 0.3f;
    const float emojiSize = 0.9f;
    const float PulseSize = 1.1f, PulseTime = 1;

    public required SpriteRenderer image, bubbleImage;
    public required DialogClick dialogClick;

    readonly Curve curve = Curve.EaseInOut;
    Vector3 bubbleStartScale;
    TweenHandle pulse;
    bool isShowing, isPulsating;

    /// <summary>How far it has grown: 0 hidden, 1 shown.</summary>
    float timer;

    public void Show(Sprite? sprite, int bubbleIndex)
    {
        bubbleImage.Sprite = EmoticonManagerData.Instance?.GetBubble(bubbleIndex);
        image.Sprite = sprite;
        image.Transform.LocalScale = new Vector3(emojiSize);
        Turn(show: true);
    }

    /// <summary>Shows the first picture of the catalogue, to see what the bubble looks like.</summary>
    public void TestShow()
    {
        if (EmoticonManagerData.Instance is { Keys: [string first, ..] } catalogue) Show(catalogue.GetSprite(first), 0);
    }

    public void Hide() => Turn(show: false);

    /// <summary>Breathes, to ask for a tap.</summary>
    public void Pulsate(bool pulsate)
    {
        pulse.Cancel();
        isPulsating = pulsate;
        bubbleImage.Transform.LocalScale = bubbleStartScale;
        if (pulsate) pulse = Tween.Scale(bubbleImage.Transform, bubbleStartScale * PulseSize, PulseTime).BackAndForth();
    }

    public void Pulsate() => Pulsate(!isPulsating);

    protected override void Wake()
    {
        bubbleStartScale = bubbleImage.Transform.LocalScale;
        Transform.LocalScale = Vector3.Zero;
    }

    protected override void Update()
    {
        float end = isShowing ? 1 : 0;
        if (timer == end) return;
        float step = Time.Delta / timeToAnimate;
        timer = isShowing ? MathF.Min(1, timer + step) : MathF.Max(0, timer - step);
        Transform.LocalScale = new Vector3(timer == end ? end : curve.At(timer));
    }

    void Turn(bool show)
    {
        isShowing = show;
        timer = Math.Clamp(Transform.LocalScale.X, 0, 1);
    }
}
