namespace Mollips;

/// <summary>Squeaks, and jumps into the bath when somebody is in there.</summary>
public sealed class BathroomDuck : BathToy, IClickable
{
    public required Animator animator;
    public SoundItem? clickSFX, bathLandingSFX;

    bool inBath;

    public int GetPriority() => 49;

    public void OnClickStart(Vector3 touchPos) { }

    public void OnClickContinue(Vector3 touchPos) { }

    public void OnClickCanceled(Vector3 touchPos) { }

    public void OnClickEnd(Vector3 touchPos)
    {
        if (bath.IsItemInUse && !inBath)
        {
            inBath = true;
            MoveToBath();
            return;
        }

        animator.Set("Click", true);
        SoundManager.Play(Transform, clickSFX);
    }

    public void AnimationEndEvent() => animator.Set("Click", false);

    public override void Call(string method)
    {
        if (method == nameof(AnimationEndEvent)) AnimationEndEvent();
        else base.Call(method);
    }

    protected override void Update()
    {
        if (!inBath || bath.IsItemInUse) return;
        inBath = false;
        MoveToOriginalPosition();
    }

    void MoveToBath()
    {
        collider.Enabled = false;
        Glide(toBath: true, () =>
        {
            collider.Enabled = true;
            animator.Set("InBath", true);
            SoundManager.Play(Transform, bathLandingSFX);
        });
    }

    void MoveToOriginalPosition()
    {
        collider.Enabled = false;
        animator.Set("InBath", false);
        Glide(toBath: false, () => collider.Enabled = true);
    }
}
