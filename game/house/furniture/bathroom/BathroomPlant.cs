namespace Mollips;

/// <summary>Rustles when it is tapped.</summary>
public sealed class BathroomPlant : Component, IClickable
{
    public required Animator animator;
    public SoundItem? clickSFX;

    public int GetPriority() => 50;

    public Transform GetTransform() => Transform;

    public void OnClickStart(Vector3 touchPos) { }

    public void OnClickContinue(Vector3 touchPos) { }

    public void OnClickCanceled(Vector3 touchPos) { }

    public void OnClickEnd(Vector3 touchPos)
    {
        animator.Set("Click", true);
        SoundManager.Play(Transform, clickSFX);
    }

    public void AnimationEndEvent() => animator.Set("Click", false);

    public override void Call(string method)
    {
        if (method == nameof(AnimationEndEvent)) AnimationEndEvent();
        else base.Call(method);
    }
}
