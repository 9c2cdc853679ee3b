using System.Globalization;

namespace Mollips;

/// <summary>Where a creature was in the house and how it felt, kept between visits.</summary>
public sealed class AnimalHouseData
{
    /// <summary>World x and depth z; the floor gives the height.</summary>
    public Vector2 position = Floor.FreeSpot;

    /// <summary>The creature's own list once the house has recorded it, so it always shows the present values.</summary>
    public List<AnimalNeedKVP> savedNeeds = [];

    public void InitNeeds() => savedNeeds = AnimalParams.FreshNeeds();

    /// <summary>A record's text: key;(x, z);ENERGY;FUN;SOCIAL;HUNGER.</summary>
    public string Write(string animalKey) =>
        string.Create(CultureInfo.InvariantCulture, $"{animalKey};({position.X:F3}, {position.Y:F3});")
        + string.Join(';', savedNeeds.Select(need => need.value.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Reads one record. What is missing or damaged keeps its default; false when it belongs to nobody.</summary>
    public static bool TryRead(string record, out string animalKey, out AnimalHouseData data)
    {
        string[] fields = record.Split(';');
        animalKey = fields[0];
        data = new AnimalHouseData();
        data.InitNeeds();
        if (animalKey == "") return false;
        if (fields.Length < 2 || !data.ReadPosition(fields[1])) Log.Warning($"The saved place of \"{animalKey}\" can't be read: {record}");
        for (int i = 0; i < data.savedNeeds.Count && i + 2 < fields.Length; i++)
        {
            _ = int.TryParse(fields[i + 2], NumberStyles.Integer, CultureInfo.InvariantCulture, out int value);
            data.savedNeeds[i].value = value;
        }

        return true;
    }

    bool ReadPosition(string text)
    {
        Span<float> place = stackalloc float[2];
        if (!SavedDataHelper.TryReadPlace(text, place)) return false;
        position = new Vector2(place);
        return true;
    }
}
