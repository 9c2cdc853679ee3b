using Quillotar;
using Stage = Mollips.AnimalManager.AnimalStage;

namespace Mollips.JumperV3;

/// <summary>The climb up the giant stalk: how high it is, what has been won, and whether the world moves.</summary>
public sealed class GameManager : BaseMinigameController
{
    public const string CompletedLevelsDataString = "Jumper_Completed_Levels";
    public const string BoostersDataString = "Boosters_Collected";
    public const string BoosterTokensDataString = "BoosterTokens_Collected";

    const int platformsPerLevel = 5;

    /// <summary>Seconds in which the pet is seen on its blossom before the window covers it.</summary>
    const float CheerTime = 1;

    /// <summary>Paid on the blossoms at the top.</summary>
    public Mollips.CurrencyItem finalReward = new(Currencies.Star);
    public JumperDropEventSO? startedJumperEventSO, clickedHomeDuringGameEventSO, finishedJumperEventSO, startedJumperAgainEventSO;
    public LevelGenerator levelGenerator = null!;
    public PlayerController player = null!;
    public JumperUI display = null!;
    public required Camera camera;
    public required List<BoosterSprite> boosterSprites;

    /// <summary>The sectors of the reward wheel.</summary>
    public required WheelPartData[] wheelPartsData;
    public SoundItem? backgroundMusic, backgroundAmbienceMusic, uiClick, winSound;

    /// <summary>By <see cref="Booster"/>.</summary>
    SaveDataContainer<int> boostersSavedData = null!;
    readonly Dictionary<string, int> receivedCurrency = [];
    bool gameWon;
    float wonAt;

    /// <summary>The magnet begins or ends to work.</summary>
    public event Action<bool>? OnUseMagnet;

    /// <summary>The world stands still, or goes on.</summary>
    public new event Action<bool>? OnPause;

    public static GameManager? Instance { get => field.Living(); private set; }

    /// <summary>The player may act.</summary>
    public bool isGameRunning => !isPaused && !gameWon;

    /// <summary>A window covers the game.</summary>
    public bool isPaused { get; private set; }

    /// <summary>Levels won before this one.</summary>
    public int loadedLevel { get; private set; }

    /// <summary>The row of the finish.</summary>
    public int currentLevelHeight { get; private set; }

    public bool isMagnetActive { get; private set; }

    public bool isCoinGeneratorActive { get; private set; }

    /// <summary>10 rows at first, then quickly more, and never quite 200.</summary>
    public static int HeightOf(int level)
    {
        int rows = (int)MathF.Floor(200 - (570 / MathF.Sqrt(level + 9)));
        return (rows + platformsPerLevel - 1) / platformsPerLevel * platformsPerLevel;
    }

    public override void OnWinGame()
    {
        gameWon = true;
        wonAt = Time.Now;
        Log.Info("WIN!");
        if (loadedLevel == 0) JumperDropTracker.TrackJumperDropEventOnce(finishedJumperEventSO);
        SavedData.SetInt(CompletedLevelsDataString, loadedLevel + 1);
        levelGenerator.isGenerating = false;
        if (isMagnetActive) display.magnet.Expire();
    }

    public override void EnableControls(bool enable)
    {
        foreach (SceneObject arrow in display.arrows) arrow.SetActive(enable);
    }

    public override void ExitMiniGame()
    {
        if (!BeginLeaving(uiClick)) return;
        JumperDropTracker.TrackJumperDropEventOnce(clickedHomeDuringGameEventSO);
        base.ExitMiniGame();
    }

    public void NextLevel()
    {
        if (!BeginLeaving(uiClick)) return;
        MinigameManager.Instance?.LoadMinigame(Minigame.Jumper, "", didMinigameRestart: false);
    }

    /// <summary>For developers: plays the level with this number.</summary>
    public void DebugLevelPlay(int levelNumber)
    {
        SavedData.SetInt(CompletedLevelsDataString, levelNumber - 1);
        NextLevel();
    }

    public void PauseGame(bool pause)
    {
        isPaused = pause;
        OnPause?.Invoke(pause);
    }

    /// <summary>A tap on the left half of the screen means left.</summary>
    public void ClickScreen(TouchInput touch)
    {
        if (!isGameRunning) return;
        ClickJumpButton(touch.touch.Position.X < Screen.Width / 2f ? 0 : 1);
    }

    public void ClickJumpButton(int side) => player.PLayerInput((Side)side);

    public void AddCollectedCurrency(string key, int amount) => receivedCurrency[key] = GetCollectedCurrency(key) + amount;

    public int GetCollectedCurrency(string key) => receivedCurrency.GetValueOrDefault(key);

    public int GetBoosterAmount(Booster booster) => boostersSavedData.GetValue((int)booster);

    public void ChangeBoosterAmount(Booster booster, int amount)
    {
        boostersSavedData.SetValue((int)booster, GetBoosterAmount(booster) + amount);

        // It may come when the scene has begun to go.
        if (display != null) display.UpdateBoosterButton(booster);
    }

    public Sprite? GetBoosterSprite(Booster booster) => Find(booster)?.sprite;

    public Sprite? GetBoosterBorderSprite(Booster booster) => Find(booster)?.border;

    /// <param name="value">How far the wheel's bar is filled, 0 to 1.</param>
    public void SetBoosterTokenAmount(float value) => SavedData.SetInt(BoosterTokensDataString, (int)(value * 100));

    public float GetBoosterTokenAmount() => SavedData.ReadInt(BoosterTokensDataString) / 100f;

    public void UseMagnet(bool use)
    {
        player.PlayUseBoosterReactionSound();
        isMagnetActive = use;
        OnUseMagnet?.Invoke(use);
    }

    public void UseCoinGenerator(bool use)
    {
        isCoinGeneratorActive = use;
        if (use) levelGenerator.SpawnCoinsOnActivePlatforms();
    }

    public void OnUseJetPack() => player.PlayUseBoosterReactionSound();

    protected override void Wake()
    {
        Instance = this;
        minigameType = Minigame.Jumper;
        boostersSavedData = new SaveDataContainer<int>(BoostersDataString, 0);
        base.Wake();
    }

    protected override void Start()
    {
        base.Start();
        TouchControls.Instance?.SetInterface(new JumperTouchController());
        SoundManager.Play(backgroundMusic, loop: true);
        SoundManager.Play(backgroundAmbienceMusic, loop: true);
        loadedLevel = Math.Max(0, SavedData.ReadInt(CompletedLevelsDataString));
        currentLevelHeight = HeightOf(loadedLevel);
        display.SetProgressRange(0, currentLevelHeight);
        levelGenerator.Init();
        JumperDropTracker.TrackJumperDropEventOnce(startedJumperEventSO);
        JumperDropTracker.TrackJumperDropEventOnce(startedJumperAgainEventSO);
        string pet = ChoosePet();
        player.SetSkin(AnimalManager.Instance!.GetFullSkinName(pet));
        display.SetPet(pet);
    }

    protected override void Update()
    {
        base.Update();
        bool isDue = gameWon && !IsLeaving && Time.Now >= wonAt + CheerTime && !AreAnimationsPlaying();
        if (!isDue || display.winGameUI is { isOpen: true } or { isMoving: true }) return;
        display.winGameUI.Open();
        SoundManager.Play(winSound);
    }

    /// <summary>Only grown creatures climb; where there is none yet, the first one wears its grown skin.</summary>
    static string ChoosePet()
    {
        string? companion = MinigameManager.Instance?.travellingMollips.FirstOrDefault();
        return companion is not null && AnimalManager.Instance!.GetAnimalStage(companion) > Stage.Kid
            ? companion
            : AnimalManager.FirstAnimalKey;
    }

    /// <summary>Something is still on its way to be counted.</summary>
    bool AreAnimationsPlaying()
    {
        if (display.IsBoosterUIOpen() || display.IsWatchAdUIOpen() || display.AreItemsMoving()) return true;
        foreach (PlatformItem item in levelGenerator.Items)
        {
            if (item.isBeingCollected) return true;
        }

        return false;
    }

    BoosterSprite? Find(Booster booster) => boosterSprites.Find(entry => entry.booster == booster);
}
