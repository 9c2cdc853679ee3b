namespace Mollips;

/// <summary>
/// The currencies that can be had: tokens, the stars that make them, the eggs of new creatures, and the bolts of a machine.
/// </summary>
public static class Currencies
{
    public const string Token = "reward", Star = "star", Egg = "egg", Bolt = "bolt";

    public static CurrencyManagerData Data { get; } = new()
    {
        currencyDict = [Make(Token), Make(Star), Make(Egg), Make(Bolt)],
    };

    static DisplayKVP<CurrencyData> Make(string key) =>
        new(key, new CurrencyData(Picture(key), Picture(key + ".border"), Picture(key + ".slot")));

    static Sprite? Picture(string name) => Resources.Sprite("ui/currencies/" + name);
}
