namespace Mollips.Golf;

/// <summary>What one reward of a level brings.</summary>
public sealed class RewardItem
{
    public required CurrencyItem currencyItem;
    public required Reward reward;
    public bool mustCollect = true;
}
