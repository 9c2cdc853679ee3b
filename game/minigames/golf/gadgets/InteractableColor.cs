namespace Mollips.Golf;

/// <summary>Joins a button to the gadgets that it works.</summary>
public enum InteractableColor
{
    NONE,
    YELLOW,
    GREEN,
    RED,
    BLUE,
}
