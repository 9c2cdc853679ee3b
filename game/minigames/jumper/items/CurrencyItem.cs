namespace Mollips.JumperV3;

/// <summary>A star, or the three on a blossom at the top.</summary>
public sealed class CurrencyItem : PlatformItem
{
    public const int finishAmount = 3;

    /// <summary>Side by side; the second one stands in the middle and serves for a single star.</summary>
    public required SpriteRenderer[] currencies, shadows;

    string currencyReward = Mollips.Currencies.Star;
    int amount = 1;

    public override PlatformItemType Type => PlatformItemType.Currency;

    /// <summary>Those at the top belong to whoever lands there.</summary>
    public override bool immuneToMagnet => amount > 1;

    public override void Init(GridTile cell)
    {
        base.Init(cell);
        if (cell.GridPos.Row == Game.currentLevelHeight) SetCurrency(finishAmount, Game.finalReward.name);
        else SetCurrency(1, Mollips.Currencies.Star);
    }

    protected override void Take()
    {
        Game.player.PlayCollectCurrencyParticle();
        Pay();
    }

    protected override void Pay()
    {
        MinigameManager.Instance?.AddReceivedAward(currencyReward, amount);
        Game.AddCollectedCurrency(currencyReward, amount);
    }

    void SetCurrency(int newAmount, string key)
    {
        amount = newAmount;
        currencyReward = key;
        Sprite? sprite = CurrencyManager.Instance?.Data.GetValue(key).sprite;
        for (int i = 0; i < currencies.Length; i++)
        {
            currencies[i].Sprite = sprite;
            currencies[i].Owner.SetActive(amount > 1 || i == 1);
            shadows[i].Owner.SetActive(amount > 1 || i == 1);
        }
    }
}
