namespace Mollips;

/// <param name="slotIndex">Its place in the saved data and its number in stories: it never changes.</param>
public readonly record struct DrawingSlotListItem(int slotIndex, DrawingSlot slot);
