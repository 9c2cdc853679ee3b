using System.Globalization;

namespace Mollips;

/// <summary>An amount of a currency.</summary>
public readonly record struct StoryTimePrice(CurrencyItem currency, int amount)
{
    /// <param name="value">"key/amount".</param>
    public StoryTimePrice(string value)
        : this(new CurrencyItem(value.Split('/')[0]), int.Parse(value.Split('/')[1], CultureInfo.InvariantCulture)) { }
}
