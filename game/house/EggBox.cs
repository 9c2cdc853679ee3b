namespace Mollips;

/// <summary>A box with the egg of a new creature in it.</summary>
public sealed class EggBox : HatchableBox
{
    /// <summary>Whose egg it is.</summary>
    public required string animalID;

    public string GetAnimalKey() => animalID;
}
