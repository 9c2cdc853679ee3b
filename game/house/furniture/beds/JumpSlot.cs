namespace Mollips;

/// <summary>A place to bounce on.</summary>
public sealed class JumpSlot : Slot
{
    public bool canJumpKid, canJumpAdult;

    /// <summary>What the item's skeleton shows during each bounce.</summary>
    public string jumpAnimationName = "";
}
