namespace Mollips;

/// <summary>
/// Shows the latest hats that nobody wears. A tap takes them to the shelf with all the others, which comes down; who has made none yet
/// is led to where hats are made.
/// </summary>
public sealed class HatLedge : Tappable
{
    public required HatShelfUI shelf;

    /// <summary>Where hats stand, with their middles.</summary>
    public required SpriteRenderer[] places;

    static bool CanMakeHats => MinigameManager.Instance?.GetMinigameState(Minigame.HatDecoration) == MinigameState.Unlocked;

    protected override void OnTap(Vector3 finger)
    {
        if (CraftedItemsManager.Instance!.GetAllCraftedItemsOfType(ItemType.Hat).Count == 0) shelf.OnPressNewHatButton();
        else shelf.Open();
    }

    protected override void Start()
    {
        MinigameManager.OnMinigameStateChanged += OnMinigameStateChanged;
        shelf.onFinishOpening += () => Show([]);
        shelf.onFinishClosing += () => Show(CraftedHat.FindFree());
        Owner.SetActive(CanMakeHats);
    }

    protected override void OnEnabled() => Run(ShowLater());

    protected override void OnDestroyed() => MinigameManager.OnMinigameStateChanged -= OnMinigameStateChanged;

    /// <summary>The first frame of the house has enough to do.</summary>
    IEnumerator<Wait> ShowLater()
    {
        yield return Wait.NextFrame;
        Show(CraftedHat.FindFree());
    }

    void Show(List<CraftedHat> hats)
    {
        const float Width = 1.02f, Height = 1.1f;
        for (int i = 0; i < places.Length; i++)
        {
            places[i].Sprite = i < hats.Count ? hats[i].GetItemSprite() : null;
            if (places[i].Sprite is not { Size: var size }) continue;
            float scale = MathF.Min(Width / size.X, Height / size.Y);
            places[i].Transform.LocalScale = new Vector3(scale);
        }
    }

    void OnMinigameStateChanged(Minigame minigame, MinigameState state) => Owner.SetActive(CanMakeHats);
}
