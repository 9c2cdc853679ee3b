namespace Quillotar;

/// <summary>How an ad is to be shown, where the place alone does not say it.</summary>
public sealed class AdShowParameters
{
    /// <summary>Shows on it instead of over the game.</summary>
    public InGameAdUnit? in_game_ad_unit;
}
