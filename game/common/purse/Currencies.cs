namespace Mollips;

/// <summary>
/// Tokens, the stars that make them, the bolts of a machine, and eggs: older games paid for creatures with those, nothing does now.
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
