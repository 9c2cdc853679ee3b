namespace Mollips.JumperV3;

/// <summary>What stands on the screen: how far the pet has come, the boosters with their uses, and the bar that opens the wheel.</summary>
public sealed class JumperUI : Component
{
    public required GameManager gameManager;
    public required Jetpack jetPack;
    public required RewardsMagnet magnet;
    public required JumperCoinGenerator coinGenerator;
    public WatchAdItemUI watchAdItemUI = null!;
    public WinGameUI winGameUI = null!;
    public BoosterRewardUI boosterRewardUI = null!;

    /// <summary>Icons fly over it.</summary>
    public required SceneObject safeArea;

    /// <summary>The climb, from the ground to the finish.</summary>
    public required Slider progressBar;

    /// <summary>The pet on the climb, and the number of the level.</summary>
    public required Image progressPortrait;
    public required Text levelText;
    public required SceneObject boosterProgressWheel;

    /// <summary>Filled by tokens; when it is full the wheel opens.</summary>
    public required Image boosterProgress;

    /// <summary>By <see cref="Booster"/>.</summary>
    public required BoosterButton[] boosterButtons;

    /// <summary>The two large buttons.</summary>
    public readonly List<SceneObject> arrows = [];
    public SoundItem? visualItemCollectedToBarSound;

    public JumperDropEventSO? clickedNextLevelEventSO, clickedHomeEventSO;

    readonly List<FlyingIcon> flyingIcons = [];

    /// <summary>Shows how often a booster can be used; without any use it is not there.</summary>
    public void UpdateBoosterButton(Booster booster)
    {
        int uses = gameManager.GetBoosterAmount(booster);
        BoosterButton button = boosterButtons[(int)booster];
        button.Button.Owner.SetActive(uses > 0);
        button.Amount.Value = uses > 0 ? $"{uses}" : "";
    }

    public void SetBoosterProgress(float value)
    {
        boosterProgress.FillAmount = value;
        gameManager.SetBoosterTokenAmount(value);
    }

    /// <summary>The bar stays full until the wheel has paid. Whoever leaves before it opens finds it at the next start.</summary>
    public void AddBoosterProgress(float value)
    {
        SetBoosterProgress(boosterProgress.FillAmount + value);
        if (boosterProgress.FillAmount < 1 || boosterRewardUI == null) return;
        boosterRewardUI.wheel.SetupWheelParts(gameManager.wheelPartsData);
        boosterRewardUI.Open();
    }

    public void OnPressBooster(int booster)
    {
        IBooster[] boosters = [jetPack, magnet, coinGenerator];
        boosters[booster].Use();
    }

    public void OnClickHome()
    {
        JumperDropTracker.TrackJumperDropEventOnce(clickedHomeEventSO);
        gameManager.ExitMiniGame();
    }

    public void OnClickNext()
    {
        JumperDropTracker.TrackJumperDropEventOnce(clickedNextLevelEventSO);
        gameManager.NextLevel();
    }

    public void SetProgressRange(int minLevel, int maxLevel) => (progressBar.Min, progressBar.Max) = (minLevel, maxLevel);

    public void SetProgress(float level) => progressBar.SetSilently(level);

    public void SetPet(string animalKey)
    {
        if (AnimalManager.Instance!.Data.GetValue(animalKey).animalSprite is { } portrait) progressPortrait.Sprite = portrait;
        PlayerController.Dress(winGameUI.petSkeletonView.Skeleton, AnimalManager.Instance.GetFullSkinName(animalKey));
    }

    public Transform GetBoosterUIElementPos(Booster booster) => boosterButtons[(int)booster].Place;

    public Transform GetBoosterProgressBar() => boosterProgress.Transform;

    public bool IsBoosterUIOpen() => boosterRewardUI is { isOpen: true } or { isMoving: true };

    public bool IsWatchAdUIOpen() => watchAdItemUI is { isOpen: true } or { isMoving: true };

    public bool AreItemsMoving()
    {
        flyingIcons.RemoveAll(static icon => icon == null);
        return flyingIcons.Count > 0;
    }

    /// <summary>Lets an icon fly to its place on the screen, where it counts.</summary>
    /// <param name="setSiblingIndex">What of the screen lies in front of it; -1 for nothing.</param>
    public FlyingIcon VisualItemMove(Sprite? sprite, Vector3 fromPos, Transform toPos, Action? OnComplete, int setSiblingIndex = -1)
    {
        FlyingIcon icon = FlyingIcon.Fly(
            safeArea, sprite, fromPos.XY(), toPos, OnComplete, visualItemCollectedToBarSound, setSiblingIndex);
        flyingIcons.Add(icon);
        return icon;
    }

    protected override void Wake() => gameManager.OnPause += OnPauseGame;

    protected override void Start()
    {
        foreach (Booster booster in Enum.GetValues<Booster>()) UpdateBoosterButton(booster);
        levelText.Value = $"{gameManager.loadedLevel + 1}";
        boosterProgressWheel.SetActive(gameManager.levelGenerator.IsBoosterProgressWheelAvailable());
        boosterProgress.FillAmount = 0;
        AddBoosterProgress(gameManager.GetBoosterTokenAmount());
    }

    protected override void OnDestroyed() => gameManager.OnPause -= OnPauseGame;

    void OnPauseGame(bool pause)
    {
        foreach (FlyingIcon icon in flyingIcons)
        {
            if (icon != null) icon.Pause(pause);
        }
    }
}
