namespace Mollips;

/// <summary>A bed for the tired, whose pillows hop when it is tapped.</summary>
public abstract class PillowBed : ItemBase, IClickable
{
    /// <summary>Lets the pillows hop, on the triggers "Click_0", "Click_1" and so on.</summary>
    public Animator? animator;

    public SoundItem? jumpSound, landingSound;

    /// <summary>How many triggers there are; without any, a tap does nothing.</summary>
    protected abstract int Hops { get; }

    /// <summary>A creature sleeps in the nearest free place.</summary>
    public abstract void ActivateSleep(GrownAnimal animal, Action<GrownAnimal, bool>? onComplete);

    public override bool CanInterrupt(GrownAnimal animal, bool isDrag) => true;

    public void BounceStartEvent() => SoundManager.Play(Transform, jumpSound);

    public void BounceLandingEvent() => SoundManager.Play(Transform, landingSound);

    public override void Call(string method)
    {
        if (method == nameof(BounceStartEvent)) BounceStartEvent();
        else if (method == nameof(BounceLandingEvent)) BounceLandingEvent();
        else base.Call(method);
    }

    protected override void OnTap()
    {
        if (Hops > 0) animator?.SetTrigger("Click_" + Chance.Range(0, Hops));
    }
}
