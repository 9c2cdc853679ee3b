namespace Mollips;

/// <summary>Something that a story costs.</summary>
/// <param name="value">
/// "key/amount" of a currency; of something that the player has made "kind|template|consumed", or its kind alone.
/// </param>
public readonly record struct StoryTimePriceRequirement(StoryTimePriceRequirementType type, string value);
