namespace Mollips;

/// <summary>A rocking chair. Birds also sleep on its back.</summary>
public sealed class Armchair : RockingItem
{
    const string Swinging = "Swinging";

    public required Transform armchairBodyTransform;
    public SoundItem? swingSound;

    protected override Transform Carrier => armchairBodyTransform;

    /// <summary>Once in each rock.</summary>
    public void PlaySwingAnimation()
    {
        SoundManager.Play(Transform, swingSound);
        swingSlots[0].activeAnimal?.PlayAnimation("interactions/bodyLeftChairSwing01", loop: false, AnimationTrack.TrackBody);
    }

    public override void Call(string method)
    {
        if (method == nameof(PlaySwingAnimation)) PlaySwingAnimation();
        else base.Call(method);
    }

    protected override bool CountsWhenInterrupted(Slot slot) => slot is not SleepSlot;

    protected override void OnTap() => animator.SetTrigger("SwingTrigger");

    protected override IEnumerator<Wait> Swing(Slot slot, GrownAnimal animal, Action<bool> stop)
    {
        animator.Set(Swinging, true);
        while (IsKidAsleep && slot.Holds(animal)) yield return Wait.NextFrame;
        animator.Set(Swinging, false);
        stop(true);
    }
}
