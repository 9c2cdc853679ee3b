namespace Mollips;

/// <summary>Offers ways to a token to a player who pressed something without having one.</summary>
public sealed class ItemPurchasePopUp : UserInterfaceBase
{
    /// <summary>Tells the player that something stays locked.</summary>
    public SoundItem? refusalSound;

    public static ItemPurchasePopUp? Instance { get => field == null ? null : field; private set; }

    /// <summary>There is nothing to offer yet: it answers at once that nothing was bought.</summary>
    public void Open(Vector2 worldPos, ItemBox? itemBox, EggBox? eggBox, string storyKey, Action<bool>? onPurchase)
    {
        SoundManager.Play(refusalSound);
        onPurchase?.Invoke(false);
    }

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
    }

    protected override void Start() => Owner.SetActive(false);
}
