namespace Mollips;

/// <summary>Something that must be so before a story can be played.</summary>
public readonly record struct StoryTimeRequirement(StoryTimeRequirementType type, string value);
