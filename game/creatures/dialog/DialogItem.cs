namespace Mollips;

/// <summary>What one creature does in one stage of a talk.</summary>
public sealed record DialogItem(string name, Emotion emotion, EmoticonItem? emoticon, DialogState state);
