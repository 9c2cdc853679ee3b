namespace Mollips.PetsRacing;

/// <summary>What helps a runner. The numbers are places in the saved list of charges.</summary>
public enum Boosters
{
    Paddle,
    Spring,
    CoinGenerator,
}
