namespace Mollips;

/// <summary>What a cell can show.</summary>
public enum ItemType
{
    Drawing = 0,
    Hat = 1,
    Currency = 2,
}
