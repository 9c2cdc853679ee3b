namespace Mollips;

/// <summary>The place of the creature that powers a machine.</summary>
public sealed class MPMSlot : Slot
{
}
