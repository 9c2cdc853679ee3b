namespace Mollips;

/// <summary>A kind of food: its picture, and who likes it.</summary>
public readonly record struct FoodItemData(Sprite? sprite, bool edibleByKid, bool edibleByAdult);
