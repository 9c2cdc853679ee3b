namespace Mollips.ConstructorMinigame;

/// <summary>The bin for blocks that nobody wants. It sleeps in the sand until one comes near.</summary>
public sealed class Dumpster : Component
{
    const float Swallowing = 0.25f;

    const int OnTheWayIn = 1;

    /// <summary>How near a block must come.</summary>
    public required float blockDistanceToAppear;

    /// <summary>Where blocks fly in.</summary>
    public required Transform dumpsterChild;

    public required Effect particleSystem;
    public required Animator animator;
    public SoundItem? dumpsterSFX;

    public bool CheckWithinDistance(float x, float y) =>
        Vector2.Distance(Transform.Position.XY(), new Vector2(x, y)) < blockDistanceToAppear;

    public bool TryShowDumpster(float x, float y)
    {
        bool isNear = CheckWithinDistance(x, y);
        animator.Set("appear", isNear);
        return isNear;
    }

    public void Hide() => animator.Set("appear", false);

    /// <summary>The block stays as it was held, but nothing holds it up and no finger finds it any more.</summary>
    public void DumpBlock(Block block)
    {
        block.GetRigidBody().Enabled = false;
        block.Get<Collider2D>()!.Enabled = false;
        block.SetLayerOrder(OnTheWayIn);
        Tween.Scale(block.Transform, 0, Swallowing).Ease(Ease.QuadraticIn);
        Tween.Move(block.Transform, dumpsterChild, Swallowing).Then(() =>
        {
            block.Owner.Destroy();
            Hide();
        });
        animator.SetTrigger("eatBlock");
        SoundManager.Play(dumpsterSFX);
    }

    public void EatBlockAnimatorTrigger() => particleSystem.Play();

    public override void Call(string method)
    {
        if (method == nameof(EatBlockAnimatorTrigger)) EatBlockAnimatorTrigger();
        else base.Call(method);
    }
}
