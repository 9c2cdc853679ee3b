namespace Mollips;

/// <summary>For scenes that read their fingers themselves or have nothing but buttons.</summary>
public class SilentTouchController : ISceneTouchController
{
    public virtual void TouchBegin(TouchInput touch) { }

    public virtual void TouchContinue(TouchInput touch, TouchPhase phase) { }

    public virtual void TouchEnd(TouchInput touch) { }

    public virtual void TouchCancel(TouchInput touch) { }

    public virtual void AssignDragObjectToTouch(TouchInput touchInput, Transform dragObject) =>
        throw new NotSupportedException("Nothing is dragged here.");

    public virtual void ChangeTouchToCameraScroll(TouchInput touchInput) => throw new NotSupportedException("Nothing scrolls here.");
}
