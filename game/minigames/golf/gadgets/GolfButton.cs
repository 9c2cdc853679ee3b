namespace Mollips.Golf;

/// <summary>One of the four coloured buttons. It goes down with its gadgets too, and calls until anything is pressed.</summary>
public sealed class GolfButton : Component, IPointerPress
{
    const float Pressed = 0.85f, Seconds = 0.15f;

    public InteractableColor color;

    /// <summary>Breathes while the button calls.</summary>
    public required UIButtonScaler caller;

    TweenHandle activeTween;

    /// <summary>The part that shrinks.</summary>
    Transform child = null!;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!pointer.IsSecond) InteractablesHandler.Instance?.CallEventDown(color);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!pointer.IsSecond) InteractablesHandler.Instance?.CallEventUp(color);
    }

    protected override void Wake() => child = Transform[0];

    protected override void Start()
    {
        Controls.Call(caller);
        InteractablesHandler.OnButtonDown += GoDown;
        InteractablesHandler.OnButtonUp += GoUp;
    }

    protected override void OnDestroyed()
    {
        InteractablesHandler.OnButtonDown -= GoDown;
        InteractablesHandler.OnButtonUp -= GoUp;
    }

    void GoDown(InteractableColor pressed)
    {
        Controls.Call(caller, calls: false);
        if (pressed == color) ScaleTo(Pressed);
    }

    void GoUp(InteractableColor pressed)
    {
        if (pressed == color) ScaleTo(1);
    }

    void ScaleTo(float scale)
    {
        activeTween.Cancel();
        activeTween = Tween.Scale(child, scale, Seconds).Ease(Ease.BackOut);
    }
}
