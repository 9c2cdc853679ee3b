namespace Mollips;

/// <summary>What the player can switch off. The numbers are places in the saved list.</summary>
public enum Setting
{
    Sounds,
    Music,
    Ads,
}
