namespace Mollips;

/// <summary>What everything has in common in which one sleeps.</summary>
static class SleepTemplate
{
    /// <param name="mark">Where the drawing has the place.</param>
    public static SleepSlot Place(string drawing, string mark, bool forAdults) => new()
    {
        positionOffset = (Resources.Drawing(drawing)?.Mark(mark) ?? default).At(DrawnPiece.Inside),
        jumpIn = true,
        dropIn = true,
        endSpeechBubble = true,
        canSleepKid = true,
        canSleepAdult = forAdults,
    };

    /// <summary>Lets the tired sleep there.</summary>
    /// <param name="beside">From the item to where they jump in.</param>
    public static void AddSleep(ItemBase item, ObjectOfInterest.ItemAction sleep, Vector3 beside) => item.Owner.Add(new ObjectOfInterest
    {
        interestObject = item,
        action = sleep,
        objectType = OOI_TYPE.SLEEP,
        baseScore = ObjectOfInterest.WorthAnyWay,
        moveToObjectOnStart = true,
        pathingOffset = beside,
        parameterChanges = [new(ANIMAL_NEEDS.ENERGY, 100)],
    });

    /// <param name="beside">From the item to where the adult stands that rocks it.</param>
    public static void AddSwing(RockingItem item, Vector3 beside) => item.Owner.Add(new ObjectOfInterest
    {
        interestObject = item,
        action = item.ActivateSwing,
        baseScore = 40,
        weight_distance = ObjectOfInterest.OnlyNearby,
        moveToObjectOnStart = true,
        canDropIn = false,
        pathingOffset = beside,
        parameterChanges = [new(ANIMAL_NEEDS.FUN, 20), new(ANIMAL_NEEDS.SOCIAL, 60)],
    });
}
