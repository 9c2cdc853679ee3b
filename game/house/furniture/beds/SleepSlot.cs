namespace Mollips;

/// <summary>A place to sleep.</summary>
public sealed class SleepSlot : Slot
{
    public bool canSleepKid, canSleepAdult, birdOnly;

    /// <summary>
    /// What the item's skeleton shows while the sleeper sits: the blanket lies flat. Empty: it shows the same as for who lies.
    /// </summary>
    public string sitAnimationName = "";

    /// <summary>The blanket comes up. Needed where <see cref="sitAnimationName"/> is set.</summary>
    public string tuckAnimationName = "";

    /// <summary>Seconds that the creature here will sleep.</summary>
    public float CalculateSleepTime() => AnimalManager.Instance!.animalParameters.RollSleepTime(activeAnimal?.GetAnimalKey() ?? "");

    /// <summary>Made for a creature of this kind.</summary>
    public bool Suits(GrownAnimal animal) =>
        (animal is Adult ? canSleepAdult : canSleepKid) && (!birdOnly || animal.animalType == AnimalData.AnimalType.Bird);

    /// <summary>A creature that is dragged right now could sleep here.</summary>
    public bool CanDragAnimalsSleep() => activeAnimal is null && HouseController.Instance is { } house
        && ((canSleepAdult && house.isAdultBeingDragged) || (canSleepKid && house.isKidBeingDragged))
        && (!birdOnly || house.isBirdBeingDragged);
}
