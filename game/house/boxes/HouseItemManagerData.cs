namespace Mollips;

/// <summary>Which items of the house come in a box, by their tags.</summary>
public sealed class HouseItemManagerData() : Catalogue<HouseItemManagerData, HouseItemData>("Can't have multiple of the same manager!")
{
    public List<DisplayKVP<HouseItemData>> houseItemData = [];

    protected override List<DisplayKVP<HouseItemData>> Entries => houseItemData;

    public static bool ItemExists(string key, out HouseItemData data)
    {
        DisplayKVP<HouseItemData>? found = Instance?.Find(key);
        data = found?.Value ?? default;
        return found is not null;
    }
}
