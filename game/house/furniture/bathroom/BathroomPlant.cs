namespace Mollips;

/// <summary>Rustles when it is tapped.</summary>
public sealed class BathroomPlant : Tappable
{
    public required Animator animator;
    public SoundItem? clickSFX;

    public void AnimationEndEvent() => animator.Set("Click", false);

    public override void Call(string method)
    {
        if (method == nameof(AnimationEndEvent)) AnimationEndEvent();
        else base.Call(method);
    }

    protected override void OnTap(Vector3 finger)
    {
        animator.Set("Click", true);
        SoundManager.Play(Transform, clickSFX);
    }
}
