using Engine;

namespace Mollips;

/// <summary>Which items of the house come in a box, by their tags.</summary>
public sealed class HouseItemManagerData : DataAsset
{
    public List<DisplayKVP<HouseItemData>> houseItemData = [];

    public static HouseItemManagerData? Instance { get => field == null ? null : field; private set; }

    public static bool ItemExists(string key, out HouseItemData data)
    {
        DisplayKVP<HouseItemData>? found = Instance?.houseItemData.Find(entry => entry.Key == key);
        data = found?.Value ?? default;
        return found is not null;
    }

    protected override void OnEnabled()
    {
        if (Instance is null)
        {
            Instance = this;
            return;
        }

        Log.Error("Can't have multiple of the same manager!");
        DestroyNow();
    }
}
