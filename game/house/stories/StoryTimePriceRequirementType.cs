namespace Mollips;

/// <summary>How a story is paid for.</summary>
public enum StoryTimePriceRequirementType
{
    Currency = 0,
    CraftedItem = 1,
    Ad = 2,
}
