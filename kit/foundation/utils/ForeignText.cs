using System.Globalization;
using System.Text;
using Quillotar.Logging;

namespace Quillotar;

/// <summary>Reads numbers and dates that were written by the rules of some other country.</summary>
static class ForeignText
{
    /// <summary>Point or comma before the fraction, month or day first.</summary>
    static readonly CultureInfo[] cultures = [CultureInfo.InvariantCulture, CommaAndDayFirst()];

    /// <summary>Tries the device's rules, then those that last helped, then all.</summary>
    public static bool TryParse<T>(string text, string caller, Func<string, CultureInfo, T> parse, ref CultureInfo? remembered, out T value)
    {
        if (TryOne(text, caller, parse, CultureInfo.CurrentCulture, out value)) return true;
        if (remembered is not null && TryOne(text, caller, parse, remembered, out value)) return true;
        foreach (CultureInfo culture in cultures)
        {
            if (!TryOne(text, caller, parse, culture, out value)) continue;
            remembered = culture;
            return true;
        }

        return false;
    }

    /// <summary>Minus signs, fraction marks and invisible direction marks of other scripts become plain ones.</summary>
    public static string Plain(string number)
    {
        if (Ascii.IsValid(number)) return number;
        return number.Replace('\u2212', '-').Replace('\u066b', '.')
            .Replace("\u200e", "").Replace("\u200f", "").Replace("\u061c", "");
    }

    static bool TryOne<T>(string text, string caller, Func<string, CultureInfo, T> parse, CultureInfo culture, out T value)
    {
        try
        {
            value = parse(text, culture);
            return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            VexaLogger.Log($"{caller} parse failed with error: {e.Message}");
            value = default!;
            return false;
        }
    }

    static CultureInfo CommaAndDayFirst()
    {
        CultureInfo culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.NumberFormat.NumberDecimalSeparator = ",";
        culture.NumberFormat.NumberGroupSeparator = ".";
        culture.DateTimeFormat.ShortDatePattern = "dd/MM/yyyy";
        return culture;
    }
}
