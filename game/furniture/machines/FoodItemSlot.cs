using Engine;

namespace Mollips;

/// <summary>A place on the fridge's shelf, from which the player takes the food.</summary>
public sealed class FoodItemSlot : Component
{
    /// <summary>The door is open.</summary>
    public bool availableToPick;
}
