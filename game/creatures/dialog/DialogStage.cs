namespace Mollips;

/// <summary>One stage of a talk: so many seconds, and an item for each who takes part.</summary>
public sealed record DialogStage(float duration, DialogItem[] items);
