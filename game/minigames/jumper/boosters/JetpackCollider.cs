namespace Mollips.JumperV3;

/// <summary>The body of the pet, which takes along what it flies through.</summary>
public sealed class JetpackCollider : Component
{
    public required GameManager gameManager;
    public required CircleCollider2D body;

    protected override void Update()
    {
        if (gameManager.player.playerState != PlayerState.FlyingUp) return;
        foreach (PlatformItem item in gameManager.levelGenerator.Items)
        {
            if (item.CanBeTaken && item.IsWithin(body)) item.OnCollect(playerActivated: false);
        }
    }
}
