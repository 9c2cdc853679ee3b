namespace Mollips;

/// <summary>An item of the player's in a list: a finger takes it out or scrolls the list.</summary>
public partial class MovingUIInventoryItem
{
    /// <summary>What a finger on it does.</summary>
    public enum DragStates
    {
        NONE,
        DRAGGING_ITEM,
        DRAGGING_SCROLL,
    }
}
