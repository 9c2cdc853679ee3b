namespace Mollips.Golf;

/// <summary>One of the four coloured buttons.</summary>
public sealed class GolfButton : Component, IPointerPress
{
    const float Pressed = 0.85f, Seconds = 0.15f;

    public InteractableColor color;
    public TweenHandle activeTween;

    /// <summary>The part that shrinks.</summary>
    public Transform child { get; private set; } = null!;

    public void OnPointerDown(PointerEvent pointer)
    {
        InteractablesHandler.Instance?.CallEventDown(color);
        ScaleTo(Pressed);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        InteractablesHandler.Instance?.CallEventUp(color);
        ScaleTo(1);
    }

    protected override void Wake() => child = Transform[0];

    void ScaleTo(float scale)
    {
        activeTween.Cancel();
        activeTween = Tween.Scale(child, scale, Seconds).Ease(Ease.BackOut);
    }
}
