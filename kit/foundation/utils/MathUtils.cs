using System.Globalization;
using Quillotar.Logging;

namespace Quillotar;

/// <summary>Reads numbers however they were written.</summary>
public static class MathUtils
{
    static CultureInfo? culture_info;

    public static double ParseDouble(string? text, double fallback) => Parse(text, fallback, nameof(ParseDouble));

    public static float ParseFloat(string? text, float fallback)
    {
        float number = (float)Parse(text, fallback, nameof(ParseFloat));
        return float.IsNaN(number) ? fallback : number;
    }

    static double Parse(string? text, double fallback, string caller)
    {
        text = ForeignText.Plain(text ?? "");
        if (text.Contains('.') && text.Contains(','))
        {
            return ForeignText.TryParse(text, caller, double.Parse, ref culture_info, out double value) ? value : fallback;
        }

        if (double.TryParse(text.Replace(',', '.'), NumberStyles.Any, CultureInfo.InvariantCulture, out double number)) return number;
        VexaLogger.Log($"{caller} parse failed with error: \"{text}\" is no number.");
        return fallback;
    }
}
