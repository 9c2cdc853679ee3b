using Quillotar;

namespace Mollips;

/// <summary>Offers ways to a token to a player who pressed a box or a story without having one.</summary>
public sealed class ItemPurchasePopUp : GenericPurchasePopUp
{
    /// <summary>What the ad beside the rest takes of the bubble's width, and its least height.</summary>
    static readonly Vector2 ad = new(150, 312);

    static readonly Vector2 overlap = new(25, 80);

    public required List<MinigamePanelUI> minigamePanels;

    /// <summary>Stand in the place of the games before any of them is open: a token is made of them.</summary>
    public required SceneObject stars;

    public required SceneObject adButton;
    public SoundItem? newDrawingClickSound;

    Action<bool>? onPurchase;
    ItemBox? currentItemBox;
    EggBox? currentEggBox;
    string currentStoryKey = "";

    public static ItemPurchasePopUp? Instance { get => field.Living(); private set; }

    /// <summary>What the way to a token is for: the house reads it when the player comes home.</summary>
    string Errand => currentItemBox != null ? currentItemBox.item?.itemTag ?? ""
        : currentEggBox != null ? currentEggBox.GetAnimalKey()
        : currentStoryKey;

    /// <param name="onPurchase">Told false when the bubble closes, and true when there is a token for the story.</param>
    public void Open(Vector2 worldPos, ItemBox? itemBox, EggBox? eggBox, string storyKey, Action<bool>? onPurchase)
    {
        if (HouseController.Instance is { isMollipBeingDragged: true } || HatchingUI.Instance is { IsLit: true } || Camera.Main is not { } camera)
        {
            onPurchase?.Invoke(false);
            return;
        }

        if (isOpen || isMoving)
        {
            CloseWindow(() => Open(worldPos, itemBox, eggBox, storyKey, onPurchase));
            return;
        }

        currentItemBox = itemBox;
        currentEggBox = eggBox;
        currentStoryKey = storyKey;
        TouchControls.Instance?.CancelAllTouches();
        UIManager.Instance?.GetActiveWindow()?.Close();
        Grow(camera.ToViewport(worldPos.At(0)).XY());
        this.onPurchase = onPurchase;
    }

    public void OnPressAdButton()
    {
        if (transitioning) return;
        SoundManager.Play(newDrawingClickSound);
        transitioning = Adverts.Watch(AdLocation.KEYWORD_REWARD_COINS, "item_purchase_popup", GiveStars, GoOn);

        void GiveStars()
        {
            CurrencyManager.Instance?.AddCoins(HouseWatchAdUI.StarsForAd, adButton.Transform.Position - new Vector3(0, 0, 0.1f));
            GoOn();
        }

        void GoOn() => transitioning = false;
    }

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
        foreach (MinigamePanelUI panel in minigamePanels) panel.minigameButton.Clicked = () => OnClickMinigame(panel.minigame);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        CurrencyManager.OnCurrencyUpdated += OnCurrencyUpdated;
        ViewShape.Changed += Fit;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CurrencyManager.OnCurrencyUpdated -= OnCurrencyUpdated;
        ViewShape.Changed -= Fit;
    }

    protected override void OnClosing()
    {
        Action<bool>? refused = onPurchase;
        onPurchase = null;
        refused?.Invoke(false);
    }

    void OnClickMinigame(Minigame minigame)
    {
        if (transitioning) return;
        SoundManager.Play(newDrawingClickSound);
        transitioning = MinigameManager.Instance?.LoadMinigame(minigame, Errand, didMinigameRestart: false) ?? false;
    }

    /// <summary>Only games that are open show, the larger the fewer they are.</summary>
    /// <returns>The room that they take.</returns>
    Vector2 SetUpMinigameLocks()
    {
        const float Gap = 22;
        foreach (MinigamePanelUI panel in minigamePanels)
        {
            panel.ActivateMinigameLock(!MinigamePanelUI.IsOpen(panel.minigame));
            panel.Owner.SetActive(!panel.active);
        }

        List<MinigamePanelUI> open = minigamePanels.FindAll(static panel => !panel.active);
        if (open.Count == 0) return Vector2.Zero;
        int rows = open.Count > 3 ? 2 : 1, columns = (open.Count + rows - 1) / rows;
        float scale = rows > 1 ? 0.55f : 1.05f - (0.1f * columns);
        Vector2 step = (open[0].Owner.RectTransform.Size * scale) + new Vector2(Gap);
        for (int i = 0; i < open.Count; i++)
        {
            int missing = i < columns ? 0 : (rows * columns) - open.Count;
            open[i].At(((i % columns) + ((1 + missing) / 2f)) * step.X, (((rows - 1) / 2f) - (i / columns)) * step.Y, scale);
        }

        return step * new Vector2(columns, rows);
    }

    void Grow(Vector2 point)
    {
        Log.Info("Open purchase");
        adButton.SetActive(HouseWatchAdUI.HasShow);
        Vector2 size = SetUpMinigameLocks();
        stars.SetActive(size == Vector2.Zero);
        if (stars.IsActive) size = stars.RectTransform.Size;
        background.Size = adButton.IsActive ? new Vector2(size.X + ad.X, ad.Y) : size;
        Owner.SetActive(true);
        Hang(point);
        Grow();
    }

    void Hang(Vector2 point)
    {
        background.LocalScale = new Vector3(ViewShape.IsHigh(canvasRect.Size) ? HouseUI.InHighWindow : 1);
        distLeft = distRight = arrow.Size.X / 2 / canvasRect.Size.X;
        UpdatePosition(point, overlap, overrideDistances: true);
    }

    /// <summary>The window has another shape.</summary>
    void Fit() => Hang(Camera.Main!.ToViewport(Transform.Position).XY());

    /// <summary>A token has come: what the player wanted goes on by itself.</summary>
    void OnCurrencyUpdated(string currency, int amount)
    {
        if (amount <= 0 || !isOpen || isClosing || currency != HouseController.Instance?.rewardCurrency.name) return;
        Action<bool>? bought = onPurchase;
        Close();
        if (currentItemBox != null) currentItemBox.OnClickEnd(Vector3.Zero);
        else if (currentEggBox != null) currentEggBox.OnClickEnd(Vector3.Zero);
        else if (!string.IsNullOrWhiteSpace(currentStoryKey)) bought?.Invoke(true);
    }
}
