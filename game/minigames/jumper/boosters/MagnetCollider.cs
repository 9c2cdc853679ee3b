namespace Mollips.JumperV3;

/// <summary>The reach of the magnet: while that works, whatever comes into it flies to the pet.</summary>
public sealed class MagnetCollider : Component
{
    public required GameManager gameManager;
    public required CircleCollider2D reach;

    protected override void Wake()
    {
        Enabled = false;
        gameManager.OnUseMagnet += Switch;
    }

    protected override void OnDestroyed() => gameManager.OnUseMagnet -= Switch;

    protected override void Update()
    {
        foreach (PlatformItem item in gameManager.levelGenerator.Items)
        {
            if (item.CanBeTaken && !item.immuneToMagnet && item.IsWithin(reach)) item.OnCollectDelay();
        }
    }

    void Switch(bool use) => Enabled = use;
}
