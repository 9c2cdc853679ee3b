namespace Mollips.PetsRacing;

/// <summary>Throws every runner that reaches it onto the next platform.</summary>
public sealed class RacingSpring : Component
{
    public required Animator animator;
    public required SoundItem sfx;

    Platform? currentPlatform;

    public void SetPlatform(Platform platform)
    {
        currentPlatform = platform;
        RaceDrawing.SetOrder(Owner, platform.GetLayer());
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Owner.Get<Mollip>() is not { } mollip || mollip.currentPlatform != currentPlatform) return;
        SoundManager.Play(sfx);
        mollip.TryJumpForward();
        animator.SetTrigger("Activate");
    }
}
