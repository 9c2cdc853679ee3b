using System.Globalization;
using System.Text.Json;
using Quillotar;

namespace Mollips;

/// <summary>Yes and no, dates, places and records in the saved data.</summary>
public static class SavedDataHelper
{
    const string DATE_ISO_FORMAT = "O";

    public static bool GetBool(string _key, bool _defaultValue = false) => SavedData.ReadInt(_key, _defaultValue ? 1 : 0) > 0;

    public static void SetBool(string _key, bool _value) => SavedData.SetInt(_key, _value ? 1 : 0);

    public static void SetDateTime(string _key, DateTime _date) => SavedData.SetString(_key, DateToString(_date));

    /// <summary>False when the text was not written by <see cref="SetDateTime"/>; the date is then the best that could be read.</summary>
    public static bool TryGetUnfixedDateTimeByKey(string _key, out DateTime _dateTime) =>
        TryGetUnfixedDateTime(SavedData.GetString(_key), out _dateTime);

    public static bool TryGetUnfixedDateTime(string? _dateTimeStr, out DateTime _dateTime)
    {
        _dateTime = DateTime.MinValue;
        if (string.IsNullOrWhiteSpace(_dateTimeStr)) return true;
        if (DateTime.TryParseExact(_dateTimeStr, DATE_ISO_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.None, out _dateTime))
        {
            return true;
        }

        _dateTime = SystemUtils.DateTimeParse(_dateTimeStr, Time.LocalNow);
        return false;
    }

    /// <summary>
    /// Reads the numbers of a place as records hold it: "(1.500, -3.000)". False unless there are exactly as many as asked for.
    /// </summary>
    public static bool TryReadPlace(string text, Span<float> numbers)
    {
        string[] parts = text.Trim('(', ')', ' ').Split(',');
        if (parts.Length != numbers.Length) return false;
        for (int i = 0; i < parts.Length; i++)
        {
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]) || !float.IsFinite(numbers[i]))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>A new record when nothing is saved, or nothing that can be read.</summary>
    public static T GetFromJson<T>(string _key) where T : new()
    {
        string? text = SavedData.GetJSON(_key);
        if (string.IsNullOrWhiteSpace(text)) return new T();
        try
        {
            return Json.Read<T>(text) ?? new T();
        }
        catch (JsonException fault)
        {
            Log.Error($"The saved record \"{_key}\" is damaged: {fault.Message}");
            return new T();
        }
    }

    public static void SetAsJson<T>(string _key, T _value) => SavedData.SetJSON(_key, Json.Write(_value));

    static string DateToString(DateTime _date) => _date.ToString(DATE_ISO_FORMAT, CultureInfo.InvariantCulture);
}
