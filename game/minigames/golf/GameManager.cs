using System.Globalization;
using Quillotar;

namespace Mollips.Golf;

/// <summary>
/// Runs the garden course: the camera shows what there is to collect, the ball falls, and the level is won when it has met all of it.
/// Levels come in order; after the last one any of the harder ones comes again.
/// </summary>
public sealed class GameManager : BaseMinigameController
{
    public const int INDEX_TO_REPEAT_LEVELS_FROM = 6;
    public const string completedLevelSaveData = "Golf_Completed_Levels";

    /// <summary>Seconds from one reward to the next, and where the camera sees that from where it is.</summary>
    const float TourLeg = 2.5f, Glance = 0.4f;

    const float SkippedTour = 0.5f;

    /// <summary>Half the height of the view, and half the width that shows a garden from wall to wall.</summary>
    const float ViewHeight = 4.5f, LeastWidth = 8;

    /// <summary>In the order of play. One that could not be read is none.</summary>
    public required List<Template?> gameLevels;

    public required Template ballTemplate;
    public required VirtualCamera vcam;

    /// <summary>What the camera follows until the ball falls.</summary>
    public required Transform defaultCameraFollowTransform;

    public required SpriteRenderer backgroundSpriteRenderer;
    public required Material backgroundRepeatingMaterial, backgroundNotRepeatingMaterial;
    public required SceneObject redButton, blueButton, greenButton, yellowButton;
    public required GolfLoseUI loseUI;
    public required GolfWinUI winUI;
    public SoundItem? mainSoundtrack, winSound, loseSound, uiClick;
    public Template? currentLevelTemplate;
    public SceneObject? levelObject, playerBall;
    public LevelManager? levelManager;
    public bool introActive, gameRunning, isRepeating, isLost;

    /// <summary>Seconds since the ball was let go.</summary>
    public float levelDuration;

    /// <summary>Those of <see cref="gameLevels"/> that come again.</summary>
    readonly List<int> repeatingLevels = [];

    /// <summary>What counts as won after a win.</summary>
    int loadedLevel;

    TweenHandle cameraMoveDescr;
    readonly Dictionary<InteractableType, SoundObject?> interactableSounds = [];
    Vector3 ballStart;

    public static GameManager? Instance { get => field.Living(); private set; }

    Body2D Ball => playerBall!.Get<Body2D>()!;

    string LevelName => currentLevelTemplate?.Name ?? "";

    /// <summary>For developers: plays this level.</summary>
    public static void DebugLevelPlay(int level)
    {
        if (MinigameManager.Instance is not { } hub) return;
        hub.debugSelectedLevel = level;
        hub.LoadMinigame(Minigame.Golf, "", didMinigameRestart: false);
    }

    public void CollectedReward(string currencyName, int amount)
    {
        MinigameManager.Instance?.AddReceivedAward(currencyName, amount);
        if (CheckIfAllRequiredRewardsCollected()) EndGame(win: true);
    }

    public bool CheckIfAllRequiredRewardsCollected() =>
        !levelManager!.GetRewards().Exists(item => item.reward.mustCollect && !item.reward.IsCollected());

    public SoundObject? GetSoundObject(InteractableType type) =>
        interactableSounds.GetValueOrDefault(type) is { } sound && sound.IsAlive() ? sound : null;

    public void SetSoundObject(InteractableType type, SoundObject? sound) => interactableSounds[type] = sound;

    public LevelManager? GetLevelManager() => levelManager;

    public void ChangeBallGravity() => Bodies2D.Gravity = new Vector2(0, -Bodies2D.Gravity.Y);

    public void OnBallFallIntoLava()
    {
        Log.Info("ball fallen in lava");
        Lose();
    }

    public void OnFallOutOfBounds()
    {
        Log.Info("ball fall out of level");
        Lose();
    }

    public void OnBallFinishLevel() => Log.Info("ball finish level");

    public override void OnWinGame()
    {
        introActive = gameRunning = false;
        cameraMoveDescr.Cancel();
        vcam.Follow = null;
        Run(Celebrate());

        // A level that comes again never takes back how far the player has got.
        int won = Math.Min(loadedLevel, gameLevels.Count - 1);
        SavedData.SetInt(completedLevelSaveData, Math.Max(won, SavedData.ReadInt(completedLevelSaveData)));

        // The ball stays in the air, maybe between the wings of a door.
        Ball.Enabled = false;
        foreach (DoubleDoor door in levelManager!.interactables.OfType<DoubleDoor>()) door.Hold();

        int seconds = (int)MathF.Round(levelDuration), minutes = (int)(SavedData.total_play_time / 60);
        Log.Info($"track golf level end: {LevelName}  duration: {seconds}");
        TrackEventOnce($"Golf Level {LevelName} Completed", $"Level {LevelName} Completed First Time", Text(minutes), minutes);
        GoogleAnalytics.TrackEvent("Golf", $"Level {LevelName} Completed{(isRepeating ? " Endless" : "")}", Text(seconds), seconds);
    }

    public override void OnLoseGame()
    {
        gameRunning = false;
        vcam.Follow = null;
    }

    /// <summary>Goes on after a loss.</summary>
    public override void PartialRestart()
    {
        if (!isLost) return;
        SoundManager.Play(uiClick);
        WatchForFurtherTry("respawn_golf", PutBallBack);
    }

    /// <summary>The same level once more.</summary>
    public override void Restart()
    {
        if (MinigameManager.Instance is not { } hub || !BeginLeaving(uiClick)) return;
        levelDuration = 0;
        ResetGravity();
        hub.debugSelectedLevel = gameLevels.IndexOf(currentLevelTemplate);
        hub.LoadMinigame(Minigame.Golf, "", didMinigameRestart: true);
    }

    public void NextLevel()
    {
        if (BeginLeaving(uiClick)) MinigameManager.Instance?.LoadMinigame(Minigame.Golf, "", didMinigameRestart: false);
    }

    public override void ShowWatchAdPopUp()
    {
        EnableControls(false);
        SoundManager.Play(loseSound);
        loseUI.Open();
    }

    public override void ShowGameWinPopUp()
    {
        SoundManager.Play(winSound);
        winUI.Open();
    }

    public override void ExitMiniGame()
    {
        if (BeginLeaving(uiClick)) base.ExitMiniGame();
    }

    protected override void Wake()
    {
        if (this.GivesWayTo(Instance)) return;
        Instance = this;
        base.Wake();
    }

    protected override void Start()
    {
        base.Start();
        for (int i = INDEX_TO_REPEAT_LEVELS_FROM; i < gameLevels.Count; i++)
        {
            if (gameLevels[i] is not null) repeatingLevels.Add(i);
            else Log.Info($"cycle {i} buvo null'");
        }

        TouchControls.Instance?.SetInterface(new GolfTouchController());
        vcam.Follow = defaultCameraFollowTransform;
        SetUpLevel(ChooseLevel());
        SoundManager.Play(mainSoundtrack, loop: true);
    }

    protected override void Update()
    {
        base.Update();
        FitView();
        if (gameRunning) levelDuration += Time.Delta;
        if (introActive && Input.Pointer.IsReleased) SkipTour();
    }

    static void TrackEventOnce(string key, string action, string label, int value)
    {
        if (SavedData.HasKey("tracked " + key)) return;
        GoogleAnalytics.TrackEvent("Golf", action, label, value);
        SavedData.SetInt("tracked " + key, 1);
    }

    /// <summary>Alone it takes the lower place: there thumbs rest.</summary>
    static void PlaceAbove(SceneObject button, SceneObject lower)
    {
        const float Step = 180;
        RectTransform place = button.RectTransform, below = lower.RectTransform;
        place.AnchoredPosition = below.AnchoredPosition + new Vector2(0, lower.IsActive ? Step : 0);
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    static int ChooseLevel()
    {
        MinigameManager? hub = MinigameManager.Instance;
        if (hub is { debugSelectedLevel: not -1 })
        {
            int chosen = hub.debugSelectedLevel;
            hub.debugSelectedLevel = -1;
            return chosen;
        }

        int next = SavedData.HasKey(completedLevelSaveData) ? SavedData.ReadInt(completedLevelSaveData) + 1 : 0;
        return hub is { minigameRestarted: true } ? next - 1 : next;
    }

    void SetUpLevel(int level)
    {
        levelObject?.Destroy();
        playerBall?.Destroy();
        ResetGravity();
        loadedLevel = Math.Max(level, 0);
        while (loadedLevel < gameLevels.Count && gameLevels[loadedLevel] is null) loadedLevel++;
        isRepeating = loadedLevel >= gameLevels.Count;
        currentLevelTemplate = isRepeating ? ChooseRepeatingLevel() : gameLevels[loadedLevel];
        if (currentLevelTemplate is null)
        {
            Log.Error("There are no golf levels.");
            return;
        }

        levelObject = currentLevelTemplate.Copy(Vector3.Zero);
        levelManager = levelObject.Get<LevelManager>()!;
        backgroundSpriteRenderer.Sprite = levelManager.levelBackgroundSprite;
        backgroundSpriteRenderer.SharedMaterial =
            levelManager.isBackgroundRepeating ? backgroundRepeatingMaterial : backgroundNotRepeatingMaterial;
        FitView();
        SpawnBall();
        redButton.SetActive(levelManager.IsColorActive(InteractableColor.RED));
        blueButton.SetActive(levelManager.IsColorActive(InteractableColor.BLUE));
        greenButton.SetActive(levelManager.IsColorActive(InteractableColor.GREEN));
        yellowButton.SetActive(levelManager.IsColorActive(InteractableColor.YELLOW));
        PlaceAbove(yellowButton, redButton);
        PlaceAbove(greenButton, blueButton);
        introActive = true;
        Visit(0);

        Log.Info($"track golf level start: {LevelName} isRepeating: {isRepeating}");
        TrackEventOnce($"Golf Level {LevelName} Start", $"Level {LevelName} Started First Time", "", 0);
        GoogleAnalytics.TrackEvent("Golf", $"Level {LevelName} Started{(isRepeating ? " Endless" : "")}", "", 0);
    }

    void ResetGravity() => Bodies2D.Gravity = new Vector2(0, -9.81f);

    Template? ChooseRepeatingLevel() => repeatingLevels.Count > 0
        ? gameLevels[repeatingLevels[Chance.Range(0, repeatingLevels.Count)]]
        : gameLevels.FindLast(static level => level is not null);

    void SpawnBall()
    {
        Bounds area = levelManager!.GetPlayerSpawnBounds();
        ballStart = new Vector3(Chance.Range(area.Min.X, area.Max.X), Chance.Range(area.Min.Y, area.Max.Y), 0);
        playerBall = ballTemplate.Copy(ballStart);
        Ball.Type = BodyType.Driven;
    }

    /// <summary>The camera goes from reward to reward, and then to the ball.</summary>
    void Visit(int index)
    {
        List<RewardItem> rewards = levelManager!.GetRewards();
        if (index == rewards.Count)
        {
            GoTo(levelManager.GetPlayerSpawnBounds().Centre).Then(StartLevel);
            return;
        }

        Reward reward = rewards[index].reward;
        GoTo(reward.Transform.Position).Then(() =>
        {
            reward.Greet();
            Visit(index + 1);
        });

        TweenHandle GoTo(Vector3 place) => MoveCamera(place, IsInView(place) ? Glance : TourLeg);
    }

    void FitView()
    {
        if (levelManager is null) return;
        PolygonCollider2D area = vcam.Confiner!.Area = levelManager.GetLevelCollider();
        vcam.Size = MathF.Max(ViewHeight, MathF.Min(LeastWidth, area.WorldBounds.Size.X / 2) / Screen.Aspect);
    }

    /// <summary>Whether the camera, which stays inside the level, shows a place from where it is on its tour.</summary>
    bool IsInView(Vector3 place)
    {
        Bounds level = levelManager!.GetLevelCollider().WorldBounds;
        Vector2 view = new Vector2(Screen.Aspect, 1) * vcam.Size, middle = level.Centre.XY();
        Vector2 room = Vector2.Max(Vector2.Zero, (level.Size.XY() / 2) - view);
        Vector2 eye = middle + Vector2.Clamp(defaultCameraFollowTransform.Position.XY() - middle, -room, room);
        Vector2 way = Vector2.Abs(place.XY() - eye);
        return way.X < view.X && way.Y < view.Y;
    }

    void SkipTour()
    {
        introActive = false;
        cameraMoveDescr.Cancel();
        MoveCamera(levelManager!.GetPlayerSpawnBounds().Centre, SkippedTour).Then(StartLevel);
    }

    TweenHandle MoveCamera(Vector3 to, float seconds) =>
        cameraMoveDescr = Tween.Move(defaultCameraFollowTransform, to with { Z = 0 }, seconds).Ease(Ease.SineIn);

    void StartLevel()
    {
        introActive = false;
        Ball.Type = BodyType.Free;
        vcam.Follow = playerBall!.Transform;
        levelDuration = 0;
        gameRunning = true;
    }

    /// <summary>The ball hops for joy before the window covers it.</summary>
    IEnumerator<Wait> Celebrate()
    {
        const float Joy = 1, Hop = 0.3f, HopTime = 0.25f;
        Transform ball = playerBall!.Transform;
        Cheers.Burst(ball.Position);
        Tween.MoveLocalY(ball, ball.Position.Y + Hop, HopTime).Ease(Ease.SineInOut).BackAndForth();
        yield return Wait.Seconds(Joy);
        if (!IsLeaving) ShowGameWinPopUp();
    }

    /// <summary>The first loss ends the play: the ball stays where it is, and whatever it may still touch counts no more.</summary>
    void Lose()
    {
        if (!gameRunning) return;
        gameRunning = false;
        isLost = true;
        Ball.Enabled = false;
        Run(ShowLoss());
    }

    /// <summary>The window waits until one has seen what has happened.</summary>
    IEnumerator<Wait> ShowLoss()
    {
        const float Pause = 0.6f;
        yield return Wait.Seconds(Pause);
        if (isLost) ShowWatchAdPopUp();
    }

    /// <summary>The ball falls once more from where it began; what it has collected stays collected.</summary>
    void PutBallBack()
    {
        loseUI.Close();
        Tween.Cancel(playerBall!);
        ResetGravity();
        playerBall!.Transform.Position = ballStart;
        playerBall.Transform.Rotation = Quaternion.Identity;
        Ball.Velocity = Vector2.Zero;
        Ball.Spin = 0;
        Ball.Enabled = true;
        isLost = false;
        gameRunning = true;
    }
}
