namespace Mollips;

/// <summary>A hat that the player has decorated.</summary>
public sealed class CraftedHat : CraftedItemBase
{
    /// <summary>The creature that wears it; empty while nobody does.</summary>
    public string animalKey = "";

    /// <summary>Where it sits on the head.</summary>
    public Vector3 hatOffset;

    public CraftedHat() => type = ItemType.Hat;

    /// <summary>Those that nobody wears, the latest first.</summary>
    public static List<CraftedHat> FindFree() =>
    [
        .. CraftedItemsManager.Instance!.GetAllFreeCraftedItems(ItemType.Hat, default).Cast<CraftedHat>()
            .OrderByDescending(static hat => hat.itemID),
    ];
}
