using Engine;

namespace Mollips;

/// <summary>A bed for the tired, whose pillows hop when it is tapped.</summary>
public abstract class PillowBed : ItemBase, IClickable
{
    /// <summary>Lets the pillows hop, on the triggers "Click_0", "Click_1" and so on.</summary>
    public Animator? animator;

    public SoundItem? jumpSound, landingSound;

    readonly TapTracker tap = new();

    /// <summary>How many triggers there are; without any, a tap does nothing.</summary>
    protected abstract int Hops { get; }

    /// <summary>A creature sleeps in the nearest free place.</summary>
    public abstract void ActivateSleep(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete);

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => true;

    public void OnClickStart(Vector3 touchPos) => tap.Begin(touchPos);

    public void OnClickContinue(Vector3 touchPos) => tap.Continue(touchPos);

    public void OnClickEnd(Vector3 touchPos)
    {
        if (tap.IsTap && Hops > 0) animator?.SetTrigger("Click_" + Chance.Range(0, Hops));
    }

    public void OnClickCanceled(Vector3 touchPos) { }

    public Transform GetTransform() => Transform;

    public int GetPriority() => 50;

    public void BounceStartEvent() => SoundManager.Play(Transform, jumpSound);

    public void BounceLandingEvent() => SoundManager.Play(Transform, landingSound);

    public override void Call(string method)
    {
        if (method == nameof(BounceStartEvent)) BounceStartEvent();
        else if (method == nameof(BounceLandingEvent)) BounceLandingEvent();
        else base.Call(method);
    }
}
