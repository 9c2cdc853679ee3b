namespace Mollips.PetsRacing;

/// <summary>Lies on a platform for the player who comes by on it.</summary>
public sealed class Coin : Component
{
    public required Animator animator;
    public required SpriteRenderer spriteRend;
    public required SoundItem pickUpSound;

    Platform? currentPlatform;
    bool isTaken;

    public void SetPlatform(Platform platform)
    {
        currentPlatform = platform;
        platform.itemOnPlatform = Owner;
        spriteRend.Sprite = GameManager.Instance!.EarnCurrency.Sprite;
        RaceDrawing.SetOrder(Owner, platform.GetLayer());
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (isTaken || other.Owner.Get<PlayerMollip>() is not { } player || player.currentPlatform != currentPlatform) return;
        isTaken = true;
        SoundManager.Play(pickUpSound);
        player.OnPickUpCoin();
        animator.Set("Destroy", true);
        Owner.Destroy(after: 1);
    }
}
