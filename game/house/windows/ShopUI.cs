using Quillotar;

namespace Mollips;

/// <summary>A stall with a jar of stars, which is filled again and again while the player is away.</summary>
public sealed class ShopUI : UserInterfaceBase
{
    /// <summary>On the wall clock.</summary>
    public const string FreeRewardTimer = "FreeReward";

    /// <summary>1 as soon as the jar has been emptied once.</summary>
    public const string SAVEDATA_KEY_FREE_REWARD = "Free_Reward_Collected";

    const int freeRewardAmount = 3;

    /// <summary>How low the shopkeeper sits while there is nothing to give.</summary>
    const float Crouch = 12;

    /// <summary>What the shopkeeper does between two greetings, and what instead while there is something to give.</summary>
    public static readonly AnimationReference Calm = new("creature", "idle/bodyFrontShop01"), Joy = new("creature", "reactions/bodyFrontWin01");

    static readonly TimeSpan firstWait = TimeSpan.FromSeconds(300), laterWait = TimeSpan.FromSeconds(1800);

    /// <summary>The picture behind the stall; it covers the screen, however wide or high that is.</summary>
    public required RectTransform ground;

    /// <summary>Stands where the path through the picture begins.</summary>
    public required RectTransform stall;

    /// <summary>Shows above the open shop.</summary>
    public required RectTransform currencySlider;

    /// <summary>The stars in the jar when it is full, and when it is not.</summary>
    public required SceneObject freeRewardStar, fewStars;

    /// <summary>The light of the full jar, behind the shopkeeper.</summary>
    public required SceneObject glow;

    public required Button freeRewardButton;

    /// <summary>Shows the time that is left.</summary>
    public required SceneObject clock;

    public required Text freeRewardTimerText;

    /// <summary>Waits behind the counter and greets, and jumps for joy when there are stars to give away.</summary>
    public required ShopPetAnimator shopkeeper;

    public SoundItem? uiClickSound;

    Timer? freeRewardTimer;
    TweenHandle freeRewardDescr;
    long remainingTime = -1;
    bool rewardEnabled;

    public static ShopUI? Instance { get => field.Living(); private set; }

    public override void Open()
    {
        PlayUIClickSound();
        if (!MayOpen()) return;

        base.Open();
        Transform.SetAsLast();
        currencySlider.SetAsLast();
        shopkeeper.timer = 0;
        UpdateFreeRewardTimerText();
    }

    public override void TweenClose()
    {
        ShowHouse();
        base.TweenClose();
    }

    public override void TweenCloseInMotion()
    {
        ShowHouse();
        base.TweenCloseInMotion();
    }

    public void OnClickClose()
    {
        PlayUIClickSound();
        Close();
    }

    public void OnClickFreeReward()
    {
        if (freeRewardTimer is { } timer && !timer.IsDone()) return;
        PlayUIClickSound();
        GiveFreeReward();
        ResetTimer(firstTime: false);
        EnableFreeReward(false);
        Run(CloseWhenStarsHaveFlown());
    }

    /// <summary>For developers, after they have moved the timer.</summary>
    public void SkipFreeRewardTimer()
    {
        if (Owner.IsActive) UpdateFreeRewardTimerText();
    }

    protected override void Wake()
    {
        base.Wake();
        Instance = this;
        onFinishOpening += static () => CameraController.Instance?.HideHouse();

        // It may have been closed before it was open, and only then covers the house.
        onFinishClosing += static () => CameraController.Instance?.ShowHouse();
    }

    protected override void Start()
    {
        InitFreeReward();
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    protected override void Update()
    {
        const float Foot = 268, Rest = -50, WayDown = 197, Largest = 1.5f;
        Vector2 room = Vector2.Max(Vector2.One, rectTransform.Size / ground.Size);
        ground.LocalScale = new Vector3(MathF.Max(room.X, room.Y));

        // In high windows it grows as far as their width allows.
        float size = MathF.Min(room.Y, Largest);
        stall.LocalScale = new Vector3(size);
        stall.AnchoredPosition = new Vector2(0, Rest + (Foot * (size - 1)) - (WayDown * (room.Y - 1)));
        if (!rewardEnabled) UpdateFreeRewardTimerText();
    }

    void PlayUIClickSound() => SoundManager.Play(uiClickSound);

    void GiveFreeReward()
    {
        CurrencyManager.Instance!.AddCoins(freeRewardAmount, freeRewardButton.Transform.Position);
        SavedData.SetInt(SAVEDATA_KEY_FREE_REWARD, 1);
    }

    void ResetTimer(bool firstTime)
    {
        freeRewardTimer = TimerManager.Instance!.AddTimer(
            FreeRewardTimer, firstTime ? firstWait : laterWait, TimerAddRule.OverrideTime, out _);
        freeRewardTimer.StartTimer();
        UpdateFreeRewardTimerText();
    }

    void EnableFreeReward(bool enable)
    {
        rewardEnabled = enable;
        freeRewardStar.SetActive(enable);
        glow.SetActive(enable);
        freeRewardButton.Owner.SetActive(enable);
        fewStars.SetActive(!enable);
        clock.SetActive(!enable);
        shopkeeper.idleAnimation = enable ? Joy : Calm;
        shopkeeper.timer = 0;
        shopkeeper.Owner.RectTransform.AnchoredPosition = new Vector2(0, enable ? 0 : -Crouch);
        CurrencySlider.Instance?.UpdateFreeRewardHint();
        Transform place = freeRewardButton.Transform.Parent!;
        freeRewardDescr.Cancel();
        place.LocalScale = Vector3.One;
        if (enable) freeRewardDescr = Tween.Scale(place, 1.1f, 1).BackAndForth();
    }

    /// <summary>Shows the time that is left, and the reward as soon as there is none.</summary>
    void UpdateFreeRewardTimerText()
    {
        long left = freeRewardTimer?.GetTimeLeft() ?? 0;
        if (left <= 0)
        {
            if (!rewardEnabled) EnableFreeReward(true);
            return;
        }

        if (left == remainingTime) return;
        remainingTime = left;
        freeRewardTimerText.Value = ClockText.Write(left);
    }

    void InitFreeReward()
    {
        freeRewardTimer = TimerManager.Instance!.GetTimer(FreeRewardTimer);
        if (freeRewardTimer is null) ResetTimer(firstTime: true);
        else freeRewardTimer.StartTimer();
        EnableFreeReward(freeRewardTimer!.IsDone());
        UpdateFreeRewardTimerText();
    }

    /// <summary>There is nothing left to do here.</summary>
    IEnumerator<Wait> CloseWhenStarsHaveFlown()
    {
        yield return Wait.Seconds(3);
        Close();
    }

    void ShowHouse()
    {
        CameraController.Instance?.ShowHouse();
        currencySlider.SetAsFirst();
    }
}
