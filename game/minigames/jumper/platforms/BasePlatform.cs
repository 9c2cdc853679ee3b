namespace Mollips.JumperV3;

/// <summary>A leaf that somebody can jump on.</summary>
public abstract class BasePlatform : Component
{
    /// <summary>Feet stand so far above the leaf's own place.</summary>
    public const float FeetHeight = 0.2f;

    static readonly string[] triggers = Enum.GetNames<PlatformAction>();

    public required Animator animator;

    /// <summary>Where feet stand; it moves with the leaf.</summary>
    public required Transform feet;

    /// <summary>Colour of a shadow on it.</summary>
    public Colour shade;
    public SoundItem[] jumpOnSounds = [], jumpOffSounds = [];
    public SoundItem? sproutSound;

    /// <summary>None while it waits to be used again.</summary>
    public GridTile? tile;
    public PlatformInfo info = new();

    public ObjectState State { get; set; }

    protected static GameManager Game => GameManager.Instance!;

    /// <summary>The pet stands on it.</summary>
    protected bool IsCarrying => tile is not null && Game.player.currentTile == tile;

    public virtual void OnJumpOnPlatform()
    {
        SoundManager.PlayRandom(jumpOnSounds);
        TriggerAnimation(PlatformAction.JumpOn);
        animator.Set("PlayerOnPlatform", true);
        tile?.platformItem?.OnCollect(playerActivated: true);
    }

    public virtual void OnJumpOffPlatform()
    {
        SoundManager.PlayRandom(jumpOffSounds);
        TriggerAnimation(PlatformAction.JumpOff);
        animator.Set("PlayerOnPlatform", false);
    }

    /// <summary>It has only now grown where there was none.</summary>
    public void Sprout()
    {
        TriggerAnimation(PlatformAction.Regenerate);
        SoundManager.Play(sproutSound);
    }

    /// <summary>It is shown on a cell, and looks as that remembers it.</summary>
    public virtual void SetPlatformInfo(PlatformInfo newInfo) => info = newInfo;

    /// <summary>Whatever it was about to do on its cell ends when it leaves that.</summary>
    protected override void OnDisabled() => StopAllRoutines();

    protected void TriggerAnimation(PlatformAction action) => animator.SetTrigger(triggers[(int)action]);

    protected void ResetAnimationTrigger(PlatformAction action) => animator.ClearTrigger(triggers[(int)action]);

    /// <summary>It carries nobody any more.</summary>
    protected void Drop()
    {
        animator.Set("PlayerOnPlatform", false);
        Game.player.FallDown(tile!, justDown: true);
    }
}
