namespace Mollips;

/// <summary>Whether an item of the house comes in a box, and in which.</summary>
public readonly record struct HouseItemData(bool putInBox, ItemBoxData boxData)
{
    public bool TryGetBoxData(out ItemBoxData data)
    {
        data = putInBox ? boxData : default;
        return putInBox;
    }
}
