using System.Globalization;

namespace Mollips;

/// <summary>The record of one thing that lies on the floor.</summary>
public sealed class CollectibleData
{
    public CollectibleType type;
    public Vector3 position;

    /// <summary>Of the currency or of the food.</summary>
    public string key = "";

    public int amount;
    public bool showHintIfNotPickedUp;

    /// <summary>Given by whoever laid it there; may be empty.</summary>
    public string id = "";

    /// <summary>It collects itself after a while.</summary>
    public bool expires;

    public bool dropAnimated;

    /// <summary>Reads a record's text. Old ones end after the place; false for one that says nothing useful.</summary>
    public static bool TryRead(string record, out CollectibleData data)
    {
        string[] fields = record.Split(';');
        data = new CollectibleData();
        if (fields.Length < 4 || !int.TryParse(fields[0], CultureInfo.InvariantCulture, out int type)) return false;
        if (!data.ReadPosition(fields[3])) return false;
        data.type = (CollectibleType)type;
        data.key = fields[1];
        _ = int.TryParse(fields[2], CultureInfo.InvariantCulture, out data.amount);
        data.showHintIfNotPickedUp = Flag(4);
        data.id = fields.Length > 5 ? fields[5] : "";
        data.expires = Flag(6);
        data.dropAnimated = Flag(7);
        return true;

        bool Flag(int index) => index < fields.Length && bool.TryParse(fields[index], out bool isSet) && isSet;
    }

    /// <summary>A record's text: type;key;amount;(x, y, z);hint;id;expires;dropAnimated.</summary>
    public string Write() => string.Create(
        CultureInfo.InvariantCulture,
        $"{(int)type};{key};{amount};({position.X:F3}, {position.Y:F3}, {position.Z:F3});" +
        $"{showHintIfNotPickedUp};{id};{expires};{dropAnimated}");

    bool ReadPosition(string text)
    {
        Span<float> place = stackalloc float[3];
        if (!SavedDataHelper.TryReadPlace(text, place)) return false;
        position = new Vector3(place);
        return true;
    }
}
