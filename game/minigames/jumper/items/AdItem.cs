namespace Mollips.JumperV3;

/// <summary>Offers boosters for watching an ad. It waits for a landing: nobody takes it in passing.</summary>
public sealed class AdItem : PlatformItem
{
    public override PlatformItemType Type => PlatformItemType.AdForBooster;

    public override bool immuneToMagnet => true;

    public override void OnCollect(bool playerActivated)
    {
        // Its window would push the reward wheel aside, which may have opened during the jump.
        if (playerActivated && !Game.isPaused) base.OnCollect(playerActivated);
    }

    protected override void Pay() => Game.display.watchAdItemUI.Open();
}
