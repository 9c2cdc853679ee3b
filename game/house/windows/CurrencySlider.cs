using Quillotar;

namespace Mollips;

/// <summary>The star bar: stars fly into it, and whenever it is full it makes a token.</summary>
public sealed class CurrencySlider : Component, IPointerClick, ICaller
{
    const int flyingCurrencySortingID = 20;
    const float CURRENCY_SOUND_TIMEOUT = 0.3f, PopTime = 0.15f;

    /// <summary>Filled with stars up to the number that the next token needs.</summary>
    public required Slider currencySlider;

    public required InventoryItemUI currencySlot;

    /// <summary>The whole way that the bar fills.</summary>
    public required RectTransform fillRect;

    /// <summary>Where tokens are kept, and fly from.</summary>
    public required RectTransform mainCurrencyRect;

    /// <summary>At the end of what is filled, and at the token that has been earned.</summary>
    public required Effect sliderFillParticle, rewardCurrencyEarnedParticle;

    public SoundItem? currencyRewardIsGeneratedSound, currencyFliesToBarSound, refuseSound;

    /// <summary>Shows while the shop has stars to give away that are of use, and hops when it is its turn.</summary>
    public Animator? shopFreeRewardHint;

    /// <summary>Opened by a tap on the bar while there is a show for stars, and its button on it, which shows only while they are of use.</summary>
    public HouseWatchAdUI? houseWatchAdUI;
    public SceneObject? GetCoinsButton;

    readonly CurrencyItem mainCurrency = new(Currencies.Token), starCurrency = new(Currencies.Star);
    TweenHandle valueDescr;
    float currencySoundTimer;
    bool wantsStars = true;
    Routine? freeRewardRoutine;

    public static CurrencySlider? Instance { get => field.Living(); private set; }

    /// <summary>The shop has stars to give away, and they are of use.</summary>
    public bool HasGift { get; private set; }

    static bool IsHatchingOpen => HatchingUI.Instance is { isOpen: true };

    /// <summary>There is more to open than the player has tokens for.</summary>
    static bool IsTokenMissing => ItemManager.Instance is not { } items || StoryTimeManager.Instance is not { } stories
        || items.activeHatchableBoxList.Count + stories.CountUnplayed() > CurrencyManager.Instance!.GetCurrencyAmount(Currencies.Token);

    /// <summary>Shows the hint when the shop's stars are ready, and else waits until they are.</summary>
    public void UpdateFreeRewardHint()
    {
        if (TimerManager.Instance?.GetTimer(ShopUI.FreeRewardTimer) is not { } timer) return;
        freeRewardRoutine?.Stop();
        HasGift = wantsStars && timer.IsDone();
        shopFreeRewardHint?.Set("Show", HasGift);
        if (!timer.IsDone() && IsActiveAndEnabled) freeRewardRoutine = Run(WaitForReward(timer));
    }

    public void CallPlayer(bool isTurn) => shopFreeRewardHint?.Set("Call", isTurn);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (houseWatchAdUI is not { isOpen: false } window) return;
        if (HouseWatchAdUI.HasShow)
        {
            window.Open();
            return;
        }

        SoundManager.Play(refuseSound);
        Rattle.Shake(Transform, degrees: 2);
    }

    protected override void Wake()
    {
        if (this.GivesWayTo(Instance)) return;

        Instance = this;
        CurrencyManager.OnCoinsAdded += AnimateStars;
    }

    /// <summary>Between scenes the stars wait until the player sees them.</summary>
    protected override void OnEnabled()
    {
        if (SceneTransitionManager.Instance is not { IsTransitionActive: true }) AnimateStars(Vector3.Zero);
        UpdateFreeRewardHint();
    }

    protected override void Start()
    {
        SceneTransitionManager.Instance?.OnSceneTransitionStateChanged += OnSceneTransitionStateChanged;
        CurrencyManager currencies = CurrencyManager.Instance!;
        currencySlot.SetCurrencyName(mainCurrency.name);
        currencySlot.Init(ItemType.Currency);
        SetCurrencyBarMaxValue(currencies.GetNeededStarsForNextReward());

        // After a minigame the bar shows what it showed before: what has been won flies in.
        SetCurrencyBarValue(currencies.collectedStarsDisplayed);
        sliderFillParticle.Stop();
        UpdateSliderEndPoint();

        // The game may have ended before a full bar became a token.
        if (currencies.collectedStarsDisplayed >= currencySlider.Max) AnimateCurrencyBarValue();
    }

    protected override void Update()
    {
        currencySoundTimer += Time.Delta;
        GetCoinsButton?.SetActive(wantsStars && HouseWatchAdUI.HasShow);
        if (wantsStars == IsTokenMissing) return;
        wantsStars = !wantsStars;
        UpdateFreeRewardHint();
    }

    protected override void OnDestroyed()
    {
        CurrencyManager.OnCoinsAdded -= AnimateStars;
        SceneTransitionManager.Instance?.OnSceneTransitionStateChanged -= OnSceneTransitionStateChanged;
        valueDescr.Cancel();
    }

    /// <summary>Lets all stars that are new fly to the bar. Zero stands for the middle of the screen.</summary>
    void AnimateStars(Vector3 pos)
    {
        // While the bar is hidden they wait.
        if (!IsActiveAndEnabled || Camera.Main is not { } camera) return;
        int count = CurrencyManager.Instance!.GetCoinsToAnimate();
        if (count <= 0) return;
        if (pos.LengthSquared() < 1e-10f) pos = camera.Transform.Position with { Z = sliderFillParticle.Transform.Position.Z };
        float radius = MathF.Sqrt(count - 1);
        for (int i = 0; i < count; i++)
        {
            float distance = Chance.Range(0, radius) / 3;
            (float sin, float cos) = MathF.SinCos(Chance.Range(0, MathF.Tau));
            SceneObject star = new("star");
            star.Transform.Position = pos;
            star.Add(new SpriteRenderer
            {
                Sprite = starCurrency.Sprite,
                SortingLayer = SortingLayers.ForeGround,
                SortingOrder = IsHatchingOpen ? 10 : flyingCurrencySortingID,
            });
            Fly(star.Transform, new Vector3(sin * distance, cos * distance, Chance.Range(0, 0.01f)));
        }
    }

    /// <summary>Brings the bar to the stars there are, and makes tokens while they are enough.</summary>
    void AnimateCurrencyBarValue()
    {
        valueDescr.Cancel();
        CurrencyManager currencies = CurrencyManager.Instance!;
        int need = currencies.GetNeededStarsForNextReward();
        float stars = currencies.GetStarsCollected();
        if (!IsHatchingOpen) sliderFillParticle.Play();
        valueDescr = stars > need ? Fill(currencySlider.Max, 0.3f).Then(EndFull) : Fill(stars, 0.4f).Then(End);

        void EndFull()
        {
            EarnToken(need);
            AnimateCurrencyBarValue();
        }

        void End()
        {
            SetCurrencyBarValue(stars);
            sliderFillParticle.Stop();
            if (stars >= need) EarnToken(need);
            UpdateSliderEndPoint();
            valueDescr = default;
            if (currencies.GetStarsCollected() != currencySlider.Value) AnimateCurrencyBarValue();
        }
    }

    /// <summary>Puts the glitter to the end of what is filled.</summary>
    void UpdateSliderEndPoint()
    {
        float share = currencySlider.Max > 0 ? currencySlider.Value / currencySlider.Max : 0;
        Rect way = fillRect.Rect;
        sliderFillParticle.Transform.LocalPosition = new Vector3(way.X + (way.Width * share), way.Centre.Y, 0);
    }

    void SetCurrencyBarMaxValue(float value) => currencySlider.Max = value;

    void SetCurrencyBarValue(float value) => currencySlider.SetSilently(value);

    /// <summary>It also becomes ready while the game is paused.</summary>
    IEnumerator<Wait> WaitForReward(Timer timer)
    {
        while (!timer.IsDone()) yield return Wait.Seconds(1);
        UpdateFreeRewardHint();
    }

    void OnSceneTransitionStateChanged(TransitionState state)
    {
        if (state == TransitionState.AnimateInDone) AnimateStars(Vector3.Zero);
    }

    TweenHandle Fill(float value, float seconds) => Tween.Value(this, currencySlider.Value, value, seconds, to =>
    {
        SetCurrencyBarValue(to);
        UpdateSliderEndPoint();
    }).Ease(Ease.CubicOut);

    void EarnToken(int need)
    {
        CurrencyManager currencies = CurrencyManager.Instance!;
        sliderFillParticle.Stop();
        if (!IsHatchingOpen) rewardCurrencyEarnedParticle.Play();
        SetCurrencyBarValue(0);
        currencies.ChangeCurrency(mainCurrency.name, 1, countCollected: true);
        currencies.ChangeCurrency(starCurrency.name, -need, countCollected: false);
        SoundManager.Play(currencyRewardIsGeneratedSound);
        SetCurrencyBarMaxValue(currencies.GetNeededStarsForNextReward());
        UpdateSliderEndPoint();
        mainCurrencyRect.LocalScale = new Vector3(1.2f);
        Tween.Scale(mainCurrencyRect, 1, PopTime * 2).Ease(Ease.BackOut);
    }

    /// <summary>It pops out, then goes to the end of the bar, wherever that is by then.</summary>
    void Fly(Transform star, Vector3 aside)
    {
        star.LocalScale = Vector3.Zero;
        Transform goal = sliderFillParticle.Transform;
        float way = (goal.Position - star.Position).Length();
        float time = way > 0 ? (goal.Position - star.Position - aside).Length() / way * 6 * PopTime : PopTime;
        Tween.Move(star, star.Position + aside, time).Ease(Ease.QuadraticInOut);
        Tween.Scale(star, 1, time).Ease(Ease.CubicOut).Then(() => Tween.Move(star, goal, 0.7f).Ease(Ease.SineInOut).Then(() =>
        {
            if (!valueDescr.IsRunning) AnimateCurrencyBarValue();
            if (currencySoundTimer > CURRENCY_SOUND_TIMEOUT)
            {
                currencySoundTimer = 0;
                SoundManager.Play(currencyFliesToBarSound);
            }

            Tween.Scale(star, 0, 0.1f).Ease(Ease.ExponentialIn).Then(() => star.Owner.Destroy());
        }));
    }
}
