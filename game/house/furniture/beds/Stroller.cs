namespace Mollips;

/// <summary>A pram for kids, which an adult rolls to and fro a few times.</summary>
public sealed class Stroller : RockingItem
{
    const string MovementLoops = "MovementLoops";

    public required Transform parentingTransform;
    public SoundItem? rollSound;

    /// <summary>How many more times it rolls.</summary>
    int rolls;

    protected override Transform Carrier => parentingTransform;

    /// <summary>One roll is over.</summary>
    public void OnAnimationLoopComplete() => Roll(Math.Max(0, rolls - 1));

    public override void Call(string method)
    {
        if (method == nameof(OnAnimationLoopComplete)) OnAnimationLoopComplete();
        else base.Call(method);
    }

    protected override void OnTap() => Roll(1);

    protected override IEnumerator<Wait> Swing(Slot slot, GrownAnimal animal, Action<bool> stop)
    {
        Roll(Chance.Range(2, 5));
        while (rolls > 0 && slot.Holds(animal)) yield return Wait.NextFrame;
        Roll(0);
        stop(true);
    }

    void Roll(int times)
    {
        rolls = times;
        animator.Set(MovementLoops, times);
        if (times == 0) return;
        SoundManager.Play(Transform, rollSound);
        swingSlots[0].activeAnimal?.PlayAnimation("interactions/bodyRightItemExchange01", loop: false, AnimationTrack.TrackBody);
    }
}
