using System.Globalization;

namespace Mollips;

/// <summary>An amount of a currency.</summary>
public readonly record struct StoryTimePrice(CurrencyItem currency, int amount)
{
    /// <param name="value">"key/amount".</param>
    public static StoryTimePrice Parse(string value)
    {
        string[] parts = value.Split('/');
        return new StoryTimePrice(new CurrencyItem(parts[0]), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }
}
