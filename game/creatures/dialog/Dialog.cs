namespace Mollips;

/// <summary>A talk among creatures, stage after stage.</summary>
public sealed record Dialog(DialogStage[] stages);
