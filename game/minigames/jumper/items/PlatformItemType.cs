namespace Mollips.JumperV3;

/// <summary>What can lie on a leaf. The numbers are kept in the cells.</summary>
public enum PlatformItemType
{
    Currency,
    Booster,

    /// <summary>Boosters for whoever watches an ad.</summary>
    AdForBooster,

    /// <summary>Four of them turn the reward wheel.</summary>
    BoosterToken,
}
