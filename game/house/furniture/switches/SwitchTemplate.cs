namespace Mollips;

/// <summary>Lets adults use what can be switched.</summary>
public static class SwitchTemplate
{
    /// <param name="beside">From the item to where they stand.</param>
    public static void AddUse(SwitchedItem item, Vector3 beside) => item.Owner.Add(new ObjectOfInterest
    {
        interestObject = item,
        action = item.FlipLampSwitch,
        baseScore = 20,
        weight_distance = ObjectOfInterest.OnlyNearby,
        moveToObjectOnStart = true,
        canDropIn = false,
        pathingOffset = beside,
        parameterChanges = [new(ANIMAL_NEEDS.FUN, 40), new(ANIMAL_NEEDS.SOCIAL, 20)],
    });
}
