namespace Mollips;

/// <summary>What a finger on an entry of a list does.</summary>
public enum DragStates
{
    NONE,
    DRAGGING_ITEM,
    DRAGGING_SCROLL,
}
