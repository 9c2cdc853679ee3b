namespace Mollips.JumperV3;

/// <summary>A dry leaf: it cracks while somebody stands on it, and what has broken off never grows back.</summary>
public sealed class CollapsingPlatform : BreakingPlatform
{
    const float ShakeTime = 0.15f;

    public SoundItem? leafRattleSound, leafBreakSound;

    SoundObject? rattleSoundObject;

    public override void OnJumpOnPlatform()
    {
        base.OnJumpOnPlatform();
        if (startBreak) rattleSoundObject = SoundManager.Play(leafRattleSound);
    }

    public override void OnJumpOffPlatform()
    {
        base.OnJumpOffPlatform();
        startBreak = false;
        StopRattling();
    }

    protected override void Collapse()
    {
        StopRattling();
        SoundManager.Play(leafBreakSound);
        TriggerAnimation(PlatformAction.Break);
        Run(BreakOff());
        tile!.canBeInteracted = false;
        if (!IsCarrying) return;
        Game.player.PlayLeafBreakParticle();
        Drop();

        IEnumerator<Wait> BreakOff()
        {
            yield return Wait.Seconds(ShakeTime);
            ShowState();
        }
    }

    void StopRattling()
    {
        if (rattleSoundObject != null) rattleSoundObject.Stop();
        rattleSoundObject = null;
    }
}
