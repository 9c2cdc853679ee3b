namespace Mollips.JumperV3;

/// <summary>Helpers that are collected and used up. The numbers are places in the saved list.</summary>
public enum Booster
{
    JetPack,
    Magnet,
    CoinsGenerator,
}
