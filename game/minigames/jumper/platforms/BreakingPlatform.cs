namespace Mollips.JumperV3;

/// <summary>A leaf that gives way little by little, picture after picture.</summary>
public abstract class BreakingPlatform : BasePlatform
{
    public required SpriteRenderer spriteRenderer;

    /// <summary>From whole to broken.</summary>
    public required Sprite?[] collapse;

    /// <summary>How far it has broken after so many seconds, 0 to 1; it must be through within one second.</summary>
    public required Curve collapseTime;

    protected bool startBreak;

    /// <summary>Whoever lands on it falls.</summary>
    public bool IsBroken => info.platformBreakState == LastState;

    protected int LastState => collapse.Length - 1;

    public override void OnJumpOnPlatform()
    {
        base.OnJumpOnPlatform();
        if (IsBroken)
        {
            Drop();
            ResetAnimationTrigger(PlatformAction.JumpOn);
            return;
        }

        startBreak = true;
    }

    public override void SetPlatformInfo(PlatformInfo newInfo)
    {
        base.SetPlatformInfo(newInfo);
        startBreak = false;
        ShowState();
    }

    protected override void Update()
    {
        if (!startBreak || IsBroken || !Game.isGameRunning) return;
        info.breakTime += Time.Delta;
        info.platformBreakState = Math.Min((int)(collapseTime.At(info.breakTime) * LastState), LastState);
        if (IsBroken) Collapse();
        else ShowState();
    }

    protected abstract void Collapse();

    protected void ShowState() => spriteRenderer.Sprite = collapse[info.platformBreakState];
}
