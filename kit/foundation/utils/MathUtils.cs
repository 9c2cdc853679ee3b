using System.Globalization;
using Quillotar.Logging;

namespace Quillotar;

/// <summary>Reads numbers however they were written.</summary>
public static class MathUtils
{
    static CultureInfo? culture_info;

    public static double ParseDouble(string? text, double fallback)
    {
        text = ForeignText.Plain(text ?? "");
        if (text.Contains('.') && text.Contains(','))
        {
            return ForeignText.TryParse(text, nameof(ParseDouble), double.Parse, ref culture_info, out double value) ? value : fallback;
        }

        if (double.TryParse(text.Replace(',', '.'), NumberStyles.Any, CultureInfo.InvariantCulture, out double number)) return number;
        VexaLogger.Log($"{nameof(ParseDouble)} parse failed with error: \"{text}\" is no number.");
        return fallback;
    }

    public static float ParseFloat(string? text, float fallback)
    {
        float number = (float)ParseDouble(text, fallback);
        return float.IsNaN(number) ? fallback : number;
    }
}
