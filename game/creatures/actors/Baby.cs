namespace Mollips;

/// <summary>A creature that has just hatched and lies in the nursery bed.</summary>
public abstract class Baby : BabyAnimal
{
    /// <summary>Begins the saved number of meals and sleeps that a kid has had.</summary>
    public const string GrowthCyclePrefix = "Growth_Cycle_";
}
