using System.Globalization;
using Quillotar.Logging;

namespace Quillotar;

/// <summary>Versions, identifiers, languages and dates of the device and the app.</summary>
public static class SystemUtils
{
    const double MAX_DATE_DIFF_SECONDS = 604800;

    static readonly HashSet<string> languages =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is", "id",
        "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro", "ru", "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
    ];

    static CultureInfo? current_culture;

    /// <summary>"1.2.3" becomes 1002003; a text that is a code already stays it; anything else is 0.</summary>
    public static int ConvertVersionStringToCode(string version)
    {
        string[] parts = version.Split('.');
        if (int.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out int first) && first > 1000000) return first;
        if (parts.Length != 3) return 0;
        string code = parts[0] + parts[1].PadLeft(3, '0') + parts[2].PadLeft(3, '0');
        return int.TryParse(code, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
    }

    /// <summary>1002003 becomes "1_2_3".</summary>
    public static string ConvertVersionCodeToString(int code) => $"{code / 1000000}_{code / 1000 % 1000}_{code % 1000}";

    /// <summary>The given identifier or the app's own, without a leading "air.".</summary>
    public static string GetBundleID(string? bundle_id = null)
    {
        if (bundle_id is null && OperatingSystem.IsWindows()) return "fake.windows.bundleid";
        bundle_id ??= GeneratorConstants.BUNDLE_ID;
        return bundle_id.StartsWith("air.", StringComparison.Ordinal) ? bundle_id["air.".Length..] : bundle_id;
    }

    /// <summary>Two letters for the device's language. Those that the maker's servers do not know are "en".</summary>
    public static string GetSystemLanguageISOCode()
    {
        string[] parts = Device.Language.Split('_', '-', '.', '@');
        string code = parts[0].ToLowerInvariant() switch
        {
            "nb" or "nn" => "no",
            "hr" or "bs" or "sh" => "sr",
            "zh" when parts.Length > 1 => "en", // simplified and traditional Chinese
            string other => other,
        };
        return languages.Contains(code) ? code : "en";
    }

    /// <summary>A date by the rules of any country, but never one that lies more than a week ahead.</summary>
    public static DateTime DateTimeParse(string text, DateTime? fallback = null)
    {
        DateTime other = fallback ?? Time.LocalNow;
        return ForeignText.TryParse(text, "DateTime", DateTime.Parse, ref current_culture, out DateTime date)
            ? GetValidatedDate(date, other)
            : other;
    }

    /// <summary>A date too far ahead may have its day and month exchanged.</summary>
    public static DateTime GetValidatedDate(DateTime date, DateTime fallback)
    {
        DateTime limit = Time.LocalNow.AddSeconds(MAX_DATE_DIFF_SECONDS);
        if (date < limit) return date;
        if (date.Day > 12)
        {
            VexaLogger.Log($"GetValidatedDate failed to retrieve alternative date with error: there is no month {date.Day}.");
            return fallback;
        }

        DateTime exchanged = new DateTime(date.Year, date.Day, date.Month) + date.TimeOfDay;
        return exchanged < limit ? exchanged : fallback;
    }

    public static string ConvertDoubleNullableToString(double? number) => number?.ToString("R", CultureInfo.InvariantCulture) ?? "";

    public static double ConvertDoubleNullableToDouble(double? number) => number ?? 0;

    public static string ConvertIntegerNullableToString(int? number) => number?.ToString(CultureInfo.InvariantCulture) ?? "";

    public static int ConvertIntegerNullableToInteger(int? number) => number ?? 0;
}
