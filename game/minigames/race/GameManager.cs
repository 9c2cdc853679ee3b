using Quillotar;
using static Mollips.AnimalManager;

namespace Mollips.PetsRacing;

/// <summary>The race from the bridge to the podium: who runs, what is paid, and what comes next.</summary>
public sealed partial class GameManager : BaseMinigameController
{
    public static readonly string completedLevelSaveData = "Pets_Racing_Completed_Levels";

    /// <summary>From the player's first platform on.</summary>
    public bool gameStarted;

    public required CurrencyItem EarnCurrency;
    public required PetsRacingUI racingUI;
    public required BoosterController boosterController;
    public required LevelGenerator levelGenerator;
    public required VirtualCamera vCam;
    public required SoundItem backgroundMusic, loseSound, uiClick;

    /// <summary>Show how to leap.</summary>
    public SceneObject? hintHand, hintArrow;

    public required Slider progressSlider;
    public required PetsRacingLoseUI LosePanel;
    public required PetsRacingWinUI winUI;
    public required Text currencyText;
    public required Image currencyImage;

    /// <summary>Covers the river until the race is set up.</summary>
    public required SceneObject TapStartText;

    /// <summary>What the player can press during the race.</summary>
    public required List<SceneObject> HUDElements;

    /// <summary>Shows the lanes.</summary>
    public required Toggle backgroundLanesToggle;

    public Action? OnLoseGameEvent;

    /// <summary>Told the place, from 0.</summary>
    public Action<int>? OnWinGameEvent;

    public bool gamePaused;

    /// <summary>A developer has ended the race as won.</summary>
    public bool debugWin;

    readonly List<Graphic> touched = [];
    FinishPodium? levelFinishPodium;
    StartLine? levelStartLine;
    PlayerMollip playerMollip = null!;
    bool pressedStartTap, readyToLeave, isTapBesideInterface;
    int collectedCoins, earnCurrencyAmount;

    public static GameManager? Instance { get => field.Living(); private set; }

    /// <summary>How fast a creature runs, if it is known.</summary>
    public static float? GetRunSpeed(string animalKey) =>
        AnimalManager.Instance!.Data.GetValue(animalKey).animalParams.Find(static entry => entry.parameter == ANIMAL_PARAMS.SLOW_FAST)
            is { } speed ? MathExtensions.Remap(speed.value, 1, 5, 1, 3) : null;

    public PlayerMollip GetPlayerMollip() => playerMollip;

    public void SetFinishPodium(FinishPodium podium) => levelFinishPodium = podium;

    public FinishPodium? GetPodium() => levelFinishPodium;

    public void SetStartLine(StartLine line) => levelStartLine = line;

    public void ActivateCam(bool active) => vCam.Owner.SetActive(active);

    public void OnPickUpCoin()
    {
        collectedCoins++;
        UpdateCoinsText();
        CurrencyManager.Instance?.ChangeCurrency(EarnCurrency.name, 1, countCollected: false);
    }

    /// <summary>What the race has brought: the prize, and what lay on the way.</summary>
    public int GetTotalEarnedCurrencyAmount() => earnCurrencyAmount + collectedCoins;

    public void ChangeBoosterAmount(Boosters booster, int amount) =>
        racingUI.UpdateBooster(booster, boosterController.ChangeBoosterAmount(booster, amount));

    /// <summary>Shows the player how to get to another lane.</summary>
    public void CallHint()
    {
        if (hintHand == null || hintArrow == null) return;
        Log.Info("Calling Hint");
        Transform arrows = hintArrow.Transform;
        arrows.Position = playerMollip.Transform.Position with { Z = arrows.Position.Z };

        // As large beside the runner in every window: they are drawn for one in which a unit of the river takes so many points.
        const float PlannedPoints = 90;
        float pointsPerUnit = Screen.Height / 2 / vCam.Size / hintArrow.GetInParents<Canvas>()!.ScaleFactor;
        arrows.LocalScale = new Vector3(new Vector2(pointsPerUnit / PlannedPoints), 1);
        hintArrow.SetActive(true);
        hintHand.SetActive(true);
        hintHand.Get<ScriptedAnimation>()!.SetAnimation(ScriptedAnimation.AnimationType.slide_up, ScriptedAnimation.AnimationType.none);
    }

    public void PauseGame(bool pause)
    {
        gamePaused = pause;
        levelGenerator.PauseAllPlatforms(pause);
        levelGenerator.PauseEnemies(pause);
    }

    public override void EnableControls(bool enable)
    {
        foreach (SceneObject element in HUDElements) element.SetActive(enable);
    }

    /// <summary>Pays for the place. Only the first one moves on to the next level.</summary>
    public override void OnWinGame()
    {
        int place = playerMollip.finishedPlace;
        levelFinishPodium!.ActivateCam(true, playerMollip);
        List<string> rewards = [];
        foreach (CurrencyAmount prize in levelFinishPodium.winCurrencies[place])
        {
            if (prize.currency.name == EarnCurrency.name) earnCurrencyAmount = prize.amount;
            CurrencyManager.Instance?.ChangeCurrency(prize.currency.name, prize.amount, countCollected: false);
            rewards.Add($"{prize.currency.name},{prize.amount}");
        }

        MinigameManager.Instance?.SetReceivedAward(string.Join(';', rewards));
        if (place == 0) SaveData(levelGenerator.completedLevels);
        OnWinGameEvent?.Invoke(place);
    }

    public override void OnLoseGame()
    {
        PauseGame(true);
        EnableControls(false);
        ShowWatchAdPopUp();
        OnLoseGameEvent?.Invoke();
    }

    public override void ShowWatchAdPopUp()
    {
        SoundManager.Play(loseSound);
        LosePanel.Open();
    }

    /// <summary>On from where the runner fell.</summary>
    public override void PartialRestart() => WatchForFurtherTry("respawn_racing", RespawnPlayer);

    /// <summary>The same level from its beginning.</summary>
    public override void Restart()
    {
        if (MinigameManager.Instance is { } hub)
        {
            hub.SetMinigameRestart(true);
            hub.debugSelectedLevel = levelGenerator.LevelNumber;
        }

        Reload();
    }

    public void NextLevel()
    {
        MinigameManager.Instance?.SetMinigameRestart(false);
        Reload();
    }

    public override void ExitMiniGame()
    {
        if (BeginLeaving(uiClick)) base.ExitMiniGame();
    }

    /// <summary>From now on a tap beside the interface leads home.</summary>
    public void ReadyToLeave() => readyToLeave = true;

    /// <param name="level">From 1, as developers count.</param>
    public void DebugLevelPlay(int level)
    {
        const int LastLevel = 9999;
        MinigameManager hub = MinigameManager.Instance!;
        hub.debugSelectedLevel = Math.Clamp(level, 1, LastLevel) - 1;
        hub.LoadMinigame(Minigame.PetsRacing, "", didMinigameRestart: false);
    }

    protected override void Wake()
    {
        if (this.GivesWayTo(Instance)) return;
        Instance = this;
        base.Wake();
        TapStartText.SetActive(true);
    }

    protected override void Start()
    {
        base.Start();
        TouchControls.Instance?.SetInterface(new PetsRacingTouchController());
        int saved = LoadSavedData();
        SetUpGame(saved == -1 ? -1 : saved + 1);
        foreach (Boosters kind in Enum.GetValues<Boosters>()) racingUI.UpdateBooster(kind, boosterController.GetBoosterAmount(kind));
        TapStartText.SetActive(false);
    }

    protected override void Update()
    {
        base.Update();
        if (!pressedStartTap && AdServices.state != AdServices.STATE_SHOWING_AD)
        {
            pressedStartTap = true;
            StartGame();
        }

        if (readyToLeave) LeaveOnTap(Input.Pointer);
    }

    protected override void PhysicsStep()
    {
        if (gameStarted) UpdateProgressBar();
    }

    protected override void Instance_OnSetMinigameDebugComplete()
    {
        if (!gameStarted) return;
        debugWin = true;
        playerMollip.FinishLevel();
    }

    /// <returns>The level won last, or -1.</returns>
    static int LoadSavedData() => SavedData.ReadInt(completedLevelSaveData, -1);

    /// <summary>Nobody is ever thrown back.</summary>
    static void SaveData(int level) => SavedData.SetInt(completedLevelSaveData, Math.Max(level, Math.Max(0, LoadSavedData())));

    /// <summary>Builds the race of a level: -1 for the very first one.</summary>
    void SetUpGame(int level)
    {
        int picked = MinigameManager.Instance?.debugSelectedLevel ?? -1;
        levelGenerator.SetCurrentLevel(picked != -1 ? picked : level);
        levelGenerator.CreateStart(0);
        SoundManager.Play(backgroundMusic, loop: true);
        SoundManager.Play(levelGenerator.GetCurrentLevelData().BackgroundSoundEffects, loop: true);
        collectedCoins = 0;
        UpdateCoinsText();
        EnableControls(true);
        currencyImage.Sprite = EarnCurrency.Sprite;
        CreatePlayer();
        UpdateProgressBar();
        levelGenerator.SetUpLevel();
    }

    void StartGame()
    {
        racingUI.StartAnimatingButtons();
        levelStartLine!.StartRunning();
    }

    void CreatePlayer()
    {
        string key = MinigameManager.Instance?.GetTravellingMollips() is [string first, ..] ? first : AnimalManager.FirstAnimalKey;
        if (AnimalManager.Instance!.GetAnimalStage(key) <= AnimalStage.Kid) key = AnimalManager.FirstAnimalKey;
        string skin = AnimalManager.Instance.GetFullSkinName(key);
        winUI.SetSkin(skin);
        LosePanel.SetSkin(skin);
        playerMollip = levelGenerator.CreatePlayerMollip();
        playerMollip.animalKey = key;
        playerMollip.SetSkin(skin);
        playerMollip.runSpeed = GetRunSpeed(key) ?? playerMollip.runSpeed;
        playerMollip.Transform.Position = levelStartLine!.GetPosition(1).Position + new Vector3(-5, 0, NearTheBridge);
        playerMollip.SetLayer(OnTheBridge);
        playerMollip.SetHandleSprite();
        levelStartLine.SetPlayerMollip(playerMollip, 1);
    }

    void UpdateCoinsText() => currencyText.Set(collectedCoins);

    /// <summary>A tap that began on a button is the button's. One that began before the window came means nothing, nor does a hand that drums on.</summary>
    void LeaveOnTap(PrimaryPointer pointer)
    {
        if (pointer.IsPressed)
        {
            RayCaster.FindHits(pointer.Position, touched);
            isTapBesideInterface = touched.Count == 0 && !Input.IsDrumming;
        }

        if (pointer.IsReleased && isTapBesideInterface) ExitMiniGame();
    }

    void Reload()
    {
        if (BeginLeaving(uiClick)) Mollips.GameManager.Instance?.ChangeScene(Scenes.ActiveName);
    }

    void RespawnPlayer()
    {
        levelGenerator.CleanupPlatforms(removeStatic: true);
        levelGenerator.RemovePlatformsInLane(levelGenerator.numberOfLanes / 2);
        Platform platform = levelGenerator.FindPlaceFor(playerMollip);
        levelGenerator.AddNeighbours(platform);
        playerMollip.Restart(platform);
        LosePanel.Close();
        EnableControls(true);
        PauseGame(false);
        boosterController.OpenWheelWhenFull();
    }
}
