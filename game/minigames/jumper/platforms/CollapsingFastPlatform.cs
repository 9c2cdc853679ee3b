namespace Mollips.JumperV3;

/// <summary>A shy leaf: once touched it folds, whether or not somebody still stands there. After a while it comes up again.</summary>
public sealed class CollapsingFastPlatform : BreakingPlatform
{
    const float respawnTime = 3;

    public SoundItem? leafDownSound, leafUpSound;

    public override void SetPlatformInfo(PlatformInfo newInfo)
    {
        base.SetPlatformInfo(newInfo);
        if (IsBroken) Run(ComeUp());
    }

    protected override void Collapse()
    {
        ShowState();
        TriggerAnimation(PlatformAction.Break);
        SoundManager.Play(leafDownSound);
        if (IsCarrying) Drop();
        Run(ComeUp());
    }

    IEnumerator<Wait> ComeUp()
    {
        yield return Wait.Seconds(respawnTime);
        TriggerAnimation(PlatformAction.Regenerate);
        SoundManager.Play(leafUpSound);
        startBreak = false;
        info.platformBreakState = 0;
        info.breakTime = 0;
        ShowState();
    }
}
