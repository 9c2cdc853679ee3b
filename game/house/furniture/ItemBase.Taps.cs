namespace Mollips;

/// <content>A tap on it. Only pieces that answer one are <see cref="IClickable"/> too: then these members are theirs.</content>
public abstract partial class ItemBase
{
    readonly TapTracker tap = new();

    public void OnClickStart(Vector3 touchPos) => tap.Begin(touchPos);

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (tap.IsTap) OnTap();
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public Transform GetTransform() => Transform;

    public virtual int GetPriority() => 50;

    protected virtual void OnTap() { }
}
