using Quillotar;

namespace Mollips.PetsRacing;

/// <summary>Builds the river of a level, and keeps platforms coming from both sides of the view.</summary>
public sealed partial class LevelGenerator : Component
{
    /// <summary>How far the view goes beyond the finish.</summary>
    const float BehindFinish = 20;

    /// <summary>Played in order, and then any of the second list.</summary>
    public required LevelScriptableObject[] startingLevelData, repeatingLevelData;

    /// <summary>Place in the list from which the level comes.</summary>
    public int currentLevel;

    /// <summary>Number of the level, which goes on beyond the first list.</summary>
    public int completedLevels;

    public required Template playerMollipTemplate, enemyMollipTemplate, backgroundLaneTemplate;
    public required VirtualCamera vCam;

    readonly List<SceneObject> SpawnedBackgrounds = [], SpawnedBackgroundLanes = [];
    SceneObject? startObject, cameraBoundsObject;
    GameManager gameManager = null!;
    Camera mainCamera = null!;
    Vector2 platformSpeed;
    float leftEnd, screenWidth;

    public static LevelGenerator? Instance { get => field.Living(); private set; }

    public int numberOfLanes { get; private set; }

    public float distanceBetweenLanes { get; private set; }

    public float levelLength { get; private set; }

    public PlayerMollip player { get; private set; } = null!;

    /// <summary>All levels in one row, as developers count them.</summary>
    public int LevelNumber => IsRepeating ? startingLevelData.Length + currentLevel : currentLevel;

    bool IsRepeating => completedLevels >= startingLevelData.Length;

    /// <summary>Chooses a level and lays out its river.</summary>
    public void SetCurrentLevel(int level)
    {
        int picked = MinigameManager.Instance?.debugSelectedLevel ?? -1;
        completedLevels = level;
        if (!IsRepeating)
        {
            currentLevel = Math.Max(level, 0);
            Log.Info($"starting level: {currentLevel}");
        }
        else
        {
            currentLevel = picked < 0
                ? Chance.Range(0, repeatingLevelData.Length)
                : Math.Clamp(picked - startingLevelData.Length, 0, repeatingLevelData.Length - 1);
            Log.Info($"repeating level: {currentLevel}");
        }

        if (MinigameManager.Instance is { } hub) hub.debugSelectedLevel = -1;
        UpdateLevelData();
        SetUpBackground();
    }

    public LevelScriptableObject GetCurrentLevelData() => (IsRepeating ? repeatingLevelData : startingLevelData)[currentLevel];

    /// <summary>The bridge at the left edge of the view.</summary>
    public void CreateStart(float offset)
    {
        startObject = GetCurrentLevelData().startTemplate.Copy(new Vector3(leftEnd + offset, 0, 0));
        gameManager.SetStartLine(startObject.Get<StartLine>()!);
    }

    public void SetUpLevel()
    {
        CreateFinish();
        CreateStartingPlatforms();
    }

    /// <summary>What has waited beside the bridge drifts along with the player: else its first leaps would soon end in the water.</summary>
    public void ReleaseStartingPlatforms()
    {
        const float Speed = 2;
        foreach (Platform platform in SpawnedPlatforms)
        {
            if (platform.moveSpeed == 0) platform.moveSpeed = Speed;
        }
    }

    /// <summary>Lays two to six lanes so that they fit on the river: many lie closer together.</summary>
    public void SetNumberOfLanes(int lanes)
    {
        numberOfLanes = lanes;
        if (lanes is < 2 or > 6) return;
        float lowest = lanes switch { 2 => -1, 3 => -2, 6 => -4, _ => -3 };
        Transform.Position = Transform.Position with { Y = lowest };
        distanceBetweenLanes = lanes < 5 ? 2 : 1.5f;
    }

    public PlayerMollip CreatePlayerMollip() => player = playerMollipTemplate.Copy().Get<PlayerMollip>()!;

    protected override void Wake()
    {
        if (this.GivesWayTo(Instance)) return;
        Instance = this;
        gameManager = GameManager.Instance!;
        mainCamera = Camera.Main!;
        leftEnd = mainCamera.BoundsMin().X;
        UpdateLevelData();
    }

    protected override void Update()
    {
        if (screenWidth != Screen.Width) SetUpBackground();
    }

    protected override void PhysicsStep()
    {
        if (!gameManager.gameStarted || gameManager.gamePaused) return;
        nextSpawnTime -= Time.Step;
        if (nextSpawnTime > 0) return;
        nextSpawnTime = spawnInterval;
        LevelGenerate();
    }

    void UpdateLevelData()
    {
        LevelScriptableObject level = GetCurrentLevelData();
        levelLength = level.levelLength;
        platformSpeed = level.platformSpeed;
        CreateCameraBounds();
    }

    void CreateFinish()
    {
        SceneObject finish = GetCurrentLevelData().finishTemplate.Copy(new Vector3(levelLength, 0, 0));
        gameManager.SetFinishPodium(finish.Get<FinishPodium>()!);
    }

    void CreateStartingPlatforms()
    {
        // The first ones lie side by side, and none on the bridge, however long it is.
        const float Bridge = 4.2f;
        float start = startObject!.Transform.Position.X, longest = GetCurrentLevelData().platformTemplates.Max(static one => one.width);
        float first = start + MathF.Max(7, Bridge + (longest / 2));
        for (int lane = 0; lane < numberOfLanes; lane++) SpawnPlatform(-1, lane, 0, first, spawnCoin: false);
        for (int lane = 0; lane < numberOfLanes; lane++)
        {
            SpawnPlatform(-1, lane, Chance.Range(1, 1.7f), start + Chance.Range(15, 18.1f), spawnCoin: false);
            SpawnPlatform(-1, lane, Chance.Range(1, 1.7f), start + Chance.Range(13, 20.1f), spawnCoin: false);
        }
    }

    /// <summary>As many tiles as the view is wide, and one more. They lie in the same places however wide the window becomes.</summary>
    void SetUpBackground()
    {
        screenWidth = Screen.Width;
        ClearBackground();
        if (gameManager.backgroundLanesToggle.IsOn) CreateLanes();
        List<Template> templates = GetCurrentLevelData().BackgroundObjectTemplates;
        foreach (Template template in templates)
        {
            SceneObject first = template.Copy();
            float width = first.Get<BoxCollider>()!.Size.X;
            int repeats = 1 + (int)MathF.Ceiling(2 * mainCamera.Extents().X / width);
            int passed = (int)((mainCamera.BoundsMin().X - leftEnd) / width);
            for (int i = 0; i < repeats; i++)
            {
                SceneObject tile = i == 0 ? first : template.Copy();
                tile.Transform.Position = new Vector3(leftEnd + (width * (passed + i + 0.5f)), 0, 0);
                tile.Get<BackgroundGeneration>()!.SetRepeat(repeats);
                SpawnedBackgrounds.Add(tile);
            }
        }
    }

    void ClearBackground()
    {
        foreach (SceneObject tile in SpawnedBackgrounds) tile.Destroy();
        foreach (SceneObject lane in SpawnedBackgroundLanes) lane.Destroy();
        SpawnedBackgrounds.Clear();
        SpawnedBackgroundLanes.Clear();
    }

    void CreateLanes()
    {
        for (int i = 0; i < numberOfLanes; i++)
        {
            SceneObject lane = backgroundLaneTemplate.Copy(new Vector3(levelLength / 2, LaneHeight(i), 0));
            lane.Transform.LocalScale = new Vector3(levelLength, 1, 1);
            SpawnedBackgroundLanes.Add(lane);
        }
    }

    /// <summary>The view stays between the bridge and the trees behind the podium.</summary>
    void CreateCameraBounds()
    {
        cameraBoundsObject?.Destroy();
        cameraBoundsObject = new SceneObject("Camera bounds");
        const float High = CameraOffset.RiverHeight;
        float right = levelLength + BehindFinish;
        vCam.Confiner!.Area = cameraBoundsObject.Add(new PolygonCollider2D
        {
            Points = [new(leftEnd, High), new(leftEnd, -High), new(right, -High), new(right, High)],
        });
    }

    float LaneHeight(int lane) => Transform.Position.Y + (distanceBetweenLanes * lane);
}
