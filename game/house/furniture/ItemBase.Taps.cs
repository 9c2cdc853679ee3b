namespace Mollips;

/// <content>A tap on it. Only pieces that answer one are <see cref="IClickable"/> too: then these members are theirs.</content>
public abstract partial class ItemBase
{
    readonly TapTracker tap = new();

    public void OnClickStart(Vector3 touchPos) => tap.Begin();

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (!tap.IsTap) return;
        if (IsAtWork) TouchEcho.Instance?.Answer(touchPos.XY());
        else OnTap();
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public Transform GetTransform() => Transform;

    public virtual int GetPriority() => 50;

    /// <summary>Somebody uses it and a trick of its own would disturb: then a tap gets what the bare floor answers.</summary>
    protected virtual bool IsAtWork => false;

    protected virtual void OnTap() { }
}
