namespace Mollips;

/// <summary>Makes a button shrink under the finger and spring back, and pulse while it waits to be found.</summary>
public sealed class UIButtonScaler : Component, IPointerPress
{
    const float ScaleTime = 0.15f;

    /// <summary>Told <see cref="indexForEvent"/> when a press begins, and when the button rests again.</summary>
    public Action<int>? OnAnimateIn, OnAnimateOut;

    public Transform? activeTransform;
    public float ScaleMin = 0.8f, ScaleMax = 1;

    /// <summary>The two vectors count instead of the two numbers.</summary>
    public bool separate;

    public bool idleAnimationEnabled;
    public float idleAnimationTime = 0.7f, idleScaleMin = 0.9f;
    public bool clickAnimationEnabled = true;

    readonly Vector3 ScaleMinVec = new(0.85f, 0.85f, 1), ScaleMaxVec = Vector3.One;
    TweenHandle activeTween;
    int indexForEvent = -1;

    Transform Target => activeTransform ??= Transform;

    Vector3 Released => separate ? ScaleMaxVec : new Vector3(ScaleMax);

    Vector3 Pressed => separate ? ScaleMinVec : new Vector3(ScaleMin);

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!clickAnimationEnabled) return;
        OnAnimateIn?.Invoke(indexForEvent);
        CancelActiveTween(resetScale: true);
        ScaleTo(Pressed);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!clickAnimationEnabled) return;
        CancelActiveTween(resetScale: false);
        ScaleTo(Released).Then(() =>
        {
            StartIdleAnimation();
            OnAnimateOut?.Invoke(indexForEvent);
        });
    }

    public void StartIdleAnimation()
    {
        if (!idleAnimationEnabled) return;
        CancelActiveTween(resetScale: true);
        activeTween = Tween.Scale(Target, idleScaleMin, idleAnimationTime).Ease(Ease.SineInOut).BackAndForth();
    }

    public void DisableIdleAnimation()
    {
        idleAnimationEnabled = false;
        CancelActiveTween(resetScale: true);
    }

    public void EnableScaling(bool enable)
    {
        clickAnimationEnabled = enable;
        if (enable) return;
        CancelActiveTween(resetScale: false);
        ScaleTo(Released).Then(() => OnAnimateOut?.Invoke(indexForEvent));
    }

    public void CancelActiveTween(bool resetScale)
    {
        if (resetScale) Target.LocalScale = Released;
        activeTween.Cancel();
    }

    public void SetIndex(int index) => indexForEvent = index;

    protected override void Wake() => StartIdleAnimation();

    TweenHandle ScaleTo(Vector3 scale) => activeTween = Tween.Scale(Target, scale, ScaleTime).Ease(Ease.BackOut);
}
