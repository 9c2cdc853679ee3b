namespace Mollips.JumperV3;

public sealed class NormalPlatform : BasePlatform;
