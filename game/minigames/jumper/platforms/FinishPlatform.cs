namespace Mollips.JumperV3;

/// <summary>A blossom at the top. Whoever lands on it has won.</summary>
public sealed class FinishPlatform : BasePlatform;
