namespace Mollips;

/// <summary>Rays behind the button of the creatures, which come and go as long as the player can pay for somebody new.</summary>
public sealed class PetsHint : Component
{
    /// <summary>Among pointing hints: a more urgent one comes first.</summary>
    const int priority = 3;

    const float waitTime = 5;

    TweenHandle descr;
    Routine? trying;
    bool isOpen;

    public static PetsHint? Instance { get => field.Living(); private set; }

    public bool IsOpen() => isOpen;

    public void StopAnim()
    {
        descr.Cancel();
        trying?.Stop();
        Transform.LocalScale = Vector3.Zero;
        isOpen = false;
    }

    public override void Call(string method)
    {
        if (method == nameof(TryShowAnim)) TryShowAnim();
        else base.Call(method);
    }

    protected override void Wake()
    {
        Instance = this;
        Transform.LocalScale = Vector3.Zero;
        CurrencyManager.OnCurrencyUpdated += OnCurrencyUpdated;
        PetsCollectionUI.OnOpen += StopAnim;
        PetsCollectionUI.OnClose += TryShowAnim;
    }

    protected override void Start() => CallLater(nameof(TryShowAnim), 0.3f);

    protected override void OnDestroyed()
    {
        CurrencyManager.OnCurrencyUpdated -= OnCurrencyUpdated;
        PetsCollectionUI.OnOpen -= StopAnim;
        PetsCollectionUI.OnClose -= TryShowAnim;
    }

    /// <summary>
    /// Also while the window of the creatures closes, but not while it opens or is open. What the player looks at calls by itself: the egg
    /// in the nursery, and whatever can be opened or played.
    /// </summary>
    bool CanShow() => NewPetHint.IsPetAvailableToPurchase()
        && HouseController.Instance?.petsCollectionHint is not { IsInView: true }
        && ItemManager.Instance?.HasOfferInView() != true
        && Transform.Parent!.Owner.IsActive
        && !(ActionHintManager.Instance?.GetActiveHint() is { } hint && hint.priority < priority)
        && (PetsCollectionUI.Instance is not { } window || window.isOpen == window.isMoving);

    void TryShowAnim()
    {
        if (!CanShow())
        {
            StopAnim();
            return;
        }

        if (isOpen) return;
        StopAnim();
        ActionHintManager.Instance?.HideHints();
        trying = Run(ComeAndGo());
    }

    void OnCurrencyUpdated(string currency, int amount)
    {
        if (currency == Currencies.Token) TryShowAnim();
    }

    IEnumerator<Wait> ComeAndGo()
    {
        yield return Wait.Seconds(waitTime);
        while (CanShow())
        {
            ActionHintManager.Instance?.HideHints();
            isOpen = true;
            Transform.LocalScale = Vector3.Zero;
            descr = Tween.Scale(Transform, 1, 0.4f).Ease(Ease.BackOut).Then(() => descr = Tween.Scale(Transform, 1.5f, 1).BackAndForth());
            yield return Wait.Seconds(0.4f + waitTime);
            descr.Cancel();
            descr = Tween.Scale(Transform, 0, 0.3f);
            yield return Wait.Seconds(waitTime);
        }

        isOpen = false;
        ItemManager.Instance?.TryShowItemClickHint(hideHint: false);
    }
}
