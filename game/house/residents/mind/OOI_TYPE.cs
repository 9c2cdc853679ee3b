namespace Mollips;

/// <summary>Which need a thing serves when a creature looks for something to do.</summary>
public enum OOI_TYPE
{
    GENERIC = 0,
    SLEEP = 1,
    FOOD = 2,
}
