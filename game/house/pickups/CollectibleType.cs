namespace Mollips;

/// <summary>What lies on the floor. Saved as its number.</summary>
public enum CollectibleType
{
    Currency = 0,
    Food = 1,
}
