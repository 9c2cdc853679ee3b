namespace Mollips.Golf;

/// <summary>Of each kind of gadget one sound plays at a time.</summary>
public enum InteractableType
{
    Flipper,
    DoubleDoor,
    SlidingDoor,
    Spring,
}
