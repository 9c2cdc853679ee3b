using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>A list that is saved as one text. It grows by itself wherever it is read or written.</summary>
public class SaveDataContainer<T>
    where T : IParsable<T>
{
    readonly List<T> savedData = [];
    readonly string key;
    readonly char separator;
    readonly T defaultValue;
    readonly bool saveAutomatically;

    /// <param name="separator">Stands between the entries, which must not contain it. '\0': every character is an entry.</param>
    /// <param name="saveAutomatically">Every <see cref="SetValue"/> saves at once.</param>
    public SaveDataContainer(string key, T defaultValue, char separator = '|', bool saveAutomatically = true, bool loadInstant = true)
    {
        this.key = key;
        this.defaultValue = defaultValue;
        this.separator = separator;
        this.saveAutomatically = saveAutomatically;
        if (loadInstant) Load();
    }

    public int Length => savedData.Count;

    public T this[int index] => savedData[index];

    public T GetValue(int index)
    {
        TryExpandArray(index);
        return savedData[index];
    }

    public void SetValue(int index, T value)
    {
        TryExpandArray(index);
        savedData[index] = value;
        if (saveAutomatically) Save();
    }

    /// <summary>Writes these over the first entries and saves once; those behind them stay.</summary>
    public void ReplaceAllData(T[] newData)
    {
        TryExpandArray(newData.Length - 1);
        for (int i = 0; i < newData.Length; i++) savedData[i] = newData[i];
        Save();
    }

    public override string ToString() => separator == '\0' ? string.Concat(savedData) : string.Join(separator, savedData);

    /// <summary>For one new entry, or one that cannot be read.</summary>
    protected virtual T GetDefaultValue() => defaultValue;

    static bool TryParse(string input, out T? value)
    {
        try
        {
            return T.TryParse(input, CultureInfo.InvariantCulture, out value);
        }
        catch (Exception)
        {
            value = default;
            return false;
        }
    }

    void Save() => SavedData.SetString(key, ToString());

    /// <summary>Appends what is saved to the entries that are there.</summary>
    void Load()
    {
        string text = SavedData.GetString(key, "");
        if (separator != '\0')
        {
            foreach (string piece in text.Split(separator)) savedData.Add(Read(piece));
            return;
        }

        foreach (char piece in text) savedData.Add(Read(piece == '\0' ? "" : piece.ToString()));
    }

    T Read(string piece)
    {
        if (TryParse(piece, out T? value) && value is not null) return value;
        if (piece != "") Log.Error("Couldn't parse value from " + piece);
        return GetDefaultValue();
    }

    void TryExpandArray(int index)
    {
        while (savedData.Count <= index) savedData.Add(GetDefaultValue());
    }
}
