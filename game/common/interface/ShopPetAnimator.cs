namespace Mollips;

/// <summary>A pet in a window that does something nice every now and then, and whenever it is touched.</summary>
public sealed class ShopPetAnimator : Component, IPointerPress
{
    /// <summary>Seconds between two of its turns, and by how much they may differ.</summary>
    public float timerBaseDuration, timerVariance;

    public required SkeletonGraphic skeletonAnimation;
    public required AnimationReference idleAnimation, activeAnimation;
    public float timer;
    public SoundItem? touchedSound;

    bool idling = true;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.IsSecond) return;
        SoundManager.Play(touchedSound);
        timer = 0;
    }

    public void OnPointerUp(PointerEvent pointer) { }

    protected override void Update()
    {
        if (!idling) return;
        timer -= Time.Delta;
        if (timer > 0) return;
        idling = false;
        skeletonAnimation.Skeleton.State.Set(0, activeAnimation, loop: false).Completed += _ => Idle();
    }

    void Idle()
    {
        skeletonAnimation.Skeleton.State.Set(0, idleAnimation, loop: true);
        timer = timerBaseDuration + Chance.Range(-timerVariance, timerVariance);
        idling = true;
    }
}
