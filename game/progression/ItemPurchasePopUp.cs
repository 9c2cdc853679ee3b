namespace Mollips;

/// <summary>Offers ways to a token to a player who has none.</summary>
public sealed class ItemPurchasePopUp : UserInterfaceBase
{
    public static ItemPurchasePopUp? Instance { get => field == null ? null : field; private set; }

    /// <param name="position">In the scene, beside what the player wants.</param>
    /// <param name="onPurchase">Told whether the player has a token now.</param>
    public void Open(Vector2 position, ItemBox? itemBox, EggBox? eggBox, string storyKey, Action<bool>? onPurchase) => onPurchase?.Invoke(false);

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
    }
}
