namespace Mollips;

/// <summary>Something that only answers taps.</summary>
public abstract class Tappable : Component, IClickable
{
    readonly TapTracker tap = new();

    public virtual int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    public void OnClickStart(Vector3 touchPos) => tap.Begin();

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (tap.IsTap) OnTap(touchPos);
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    /// <param name="finger">On the screen.</param>
    protected abstract void OnTap(Vector3 finger);
}
