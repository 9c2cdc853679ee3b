namespace Mollips;

/// <summary>What a story waits for, and how its value says it.</summary>
public enum StoryTimeRequirementType
{
    /// <summary>The number of a stage and the key of a creature, or "any": "4cat", "3any".</summary>
    Animal = 0,

    /// <summary>The key of a story that has been played.</summary>
    StoryTime = 1,

    /// <summary>Seconds after all else is there.</summary>
    TimeOut = 2,

    /// <summary>The tag of an item that is out of its box.</summary>
    Item = 3,
}
