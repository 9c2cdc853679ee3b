namespace Mollips;

/// <summary>The place of whoever eats a food, and what it is.</summary>
public sealed class FoodSlot : Slot
{
    public string foodKey = "";
    public bool canEatKid, canEatAdult;
}
