using Quillotar;

namespace Mollips.JumperV3;

/// <summary>
/// Lets leaves grow wherever the view comes, and keeps in mind what was where. Gaps close behind whoever falls through them, as a small
/// child would jump there again and again.
/// </summary>
public sealed class LevelGenerator : Component
{
    /// <summary>Seconds between two looks at the view, and while it moves fast.</summary>
    public const float CalmTime = 0.1f, HastyTime = 0.02f;

    /// <summary>Of ten cells so many stay empty.</summary>
    const int GapsInTen = 2;

    public required GameManager gameManager;
    public required Camera mainCamera;
    public required BackgroundGeneration backgroundGeneration;

    /// <summary>At least one entry for each kind.</summary>
    public required List<SpawnTemplate<PlatformType>> platforms;

    /// <inheritdoc cref="platforms"/>
    public required List<SpawnTemplate<PlatformItemType>> platformItems;

    /// <summary>False before the start and after the win.</summary>
    public bool isGenerating;

    readonly Dictionary<GridPos, GridTile> gridTiles = [];
    readonly Dictionary<PlatformType, ObjectPool<BasePlatform>> platformPools = [];
    readonly Dictionary<PlatformItemType, ObjectPool<PlatformItem>> platformItemPools = [];

    /// <summary>All that were ever made; their state tells which are in use.</summary>
    readonly List<BasePlatform> madePlatforms = [];
    readonly List<PlatformItem> madeItems = [];

    ViewBounds bounds;
    int currentLevel;
    float generateTime = CalmTime, currentGenerateTime;

    public List<PlatformItem> Items => madeItems;

    public void Init()
    {
        currentLevel = gameManager.loadedLevel + 1;
        Log.Info($"current Level: {currentLevel}");
        isGenerating = true;
        GeneratePlatforms();
    }

    public void ChangeGenerateTime(float time) => generateTime = time;

    public GridTile? GetTile(GridPos position) => gridTiles.GetValueOrDefault(position);

    /// <summary>The reward wheel can be won in this level.</summary>
    public bool IsBoosterProgressWheelAvailable() =>
        platformItems.Exists(row => row.type == PlatformItemType.BoosterToken && row.startingSpawnLevel <= currentLevel);

    /// <summary>The cell, made now if it was never near the view. One that exists only comes back into the picture.</summary>
    public GridTile SpawnPlatform(GridPos position, PlatformType type, bool empty)
    {
        if (gridTiles.TryGetValue(position, out GridTile? known))
        {
            if (!known.enabled) EnableTile(known, true);
            return known;
        }

        bool isGap = empty || position.Row > gameManager.currentLevelHeight;
        GridTile tile = new(position, isGap ? GridTile.State.Empty : GridTile.State.Occupied, new PlatformInfo { type = type });
        gridTiles.Add(position, tile);
        if (isGap) return tile;
        Show(tile);
        if (DrawItem(position) is { } item) SpawnPlatformItem(tile, item);
        return tile;
    }

    /// <summary>Where a flight ends: there is always a leaf that carries, but for the sky above the finish.</summary>
    public GridTile GetPlatformAbove(GridPos position, int levelsUp)
    {
        GridPos goal = position.Up(levelsUp);
        bool isFinish = goal.Row == gameManager.currentLevelHeight;
        GridTile tile = SpawnPlatform(goal, isFinish ? PlatformType.Finish : PlatformType.Normal, empty: false);
        if (!tile.CanCarry && goal.Row <= gameManager.currentLevelHeight) Grow(tile);
        return tile;
    }

    /// <summary>Closes a gap.</summary>
    public void Sprout(GridTile tile)
    {
        Grow(tile);
        tile.Platform!.Sprout();
    }

    /// <summary>Where a fall ends; none for the ground. Every second row has a leaf straight below.</summary>
    public GridTile? GetPlatformBelow(GridPos position)
    {
        for (GridPos below = position.Up(-2); below.Y >= 0; below = below.Up(-2))
        {
            GridTile tile = GetTile(below) ?? SpawnPlatform(below, PlatformType.Normal, empty: false);
            if (tile.CanCarry) return tile;
        }

        return null;
    }

    /// <summary>Puts a star on every free leaf in view, and on those that the pet will come to next.</summary>
    public void SpawnCoinsOnActivePlatforms()
    {
        int row = gameManager.player.currentTile?.GridPos.Row ?? gameManager.player.playerHeight;
        foreach (GridTile tile in gridTiles.Values)
        {
            PlatformInfo info = tile.platformInfo;
            bool isFree = tile.CanCarry && tile != gameManager.player.currentTile && info.type != PlatformType.Finish
                && tile.platformItem is null && info.savedPlatformItem == PlatformInfo.NoItem && info.platformBreakState == 0;
            if (!isFree) continue;
            int ahead = tile.GridPos.Row - row;
            if (tile.Platform is not null) SpawnPlatformItem(tile, PlatformItemType.Currency);
            else if (ahead is > 0 and <= JumperCoinGenerator.ROWS_ACTIVE) info.savedPlatformItem = (int)PlatformItemType.Currency;
        }
    }

    public void ReleasePlatformItem(PlatformItem item)
    {
        if (item.State == ObjectState.Active) platformItemPools[item.Type].Release(item);
    }

    protected override void Wake()
    {
        foreach (SpawnTemplate<PlatformType> kind in platforms)
        {
            platformPools[kind.type] = new ObjectPool<BasePlatform>(
                () => Make(kind.template, madePlatforms),
                static platform => Activate(platform, platform.State = ObjectState.Active),
                static platform => Activate(platform, platform.State = ObjectState.Inactive),
                capacity: 20);
        }

        foreach (SpawnTemplate<PlatformItemType> kind in platformItems)
        {
            platformItemPools[kind.type] = new ObjectPool<PlatformItem>(
                () => Make(kind.template, madeItems),
                static item => Activate(item, item.State = ObjectState.Active),
                static item => Activate(item, item.State = ObjectState.Inactive),
                capacity: 5);
        }
    }

    protected override void Update()
    {
        currentGenerateTime += Time.Delta;
        if (!isGenerating || currentGenerateTime < generateTime) return;
        currentGenerateTime = 0;
        GeneratePlatforms();
    }

    static T Make<T>(Template template, List<T> made) where T : class
    {
        T thing = template.Copy().Get<T>()!;
        made.Add(thing);
        return thing;
    }

    static void Activate(Component thing, ObjectState state) => thing.Owner.SetActive(state == ObjectState.Active);

    void GeneratePlatforms()
    {
        Vector2 min = mainCamera.BoundsMin(), max = mainCamera.BoundsMax();
        bounds = new ViewBounds(
            ((int)(min.X / GridPos.Gap) * GridPos.Gap) - (2 * GridPos.Gap),
            ((int)(max.X / GridPos.Gap) * GridPos.Gap) + (2 * GridPos.Gap),
            ((int)MathF.Round(min.Y / GridPos.Height) * GridPos.Height) - GridPos.Height,
            ((int)MathF.Round(max.Y / GridPos.Height) * GridPos.Height) + GridPos.Height);
        backgroundGeneration.GenerateBackgrounds(bounds);
        ReleaseUnseen();
        for (int y = Math.Max(bounds.YMin, 0); y < bounds.YMax; y += GridPos.Height)
        {
            for (int x = bounds.XMin; x < bounds.XMax; x += GridPos.Gap) Generate(new GridPos(x, y));
        }
    }

    void Generate(GridPos position)
    {
        if (position.Y == 0 || gridTiles.ContainsKey(position)) SpawnPlatform(position, PlatformType.Normal, empty: false);
        else if (position.Row == gameManager.currentLevelHeight) SpawnPlatform(position, PlatformType.Finish, empty: false);
        else if (Chance.Range(0, 10) < GapsInTen && !IsBesideGap(position)) SpawnPlatform(position, PlatformType.Normal, empty: true);
        else SpawnPlatform(position, SpawnTemplate<PlatformType>.Draw(platforms, currentLevel) ?? PlatformType.Normal, empty: false);
    }

    /// <summary>Two gaps side by side would leave no way on to the leaf below them.</summary>
    bool IsBesideGap(GridPos position) =>
        GetTile(position with { X = position.X - GridPos.Gap }) is { state: GridTile.State.Empty }
            || GetTile(position with { X = position.X + GridPos.Gap }) is { state: GridTile.State.Empty };

    /// <summary>Lets a green leaf grow where there is none, or a broken one.</summary>
    void Grow(GridTile tile)
    {
        EnableTile(tile, false);
        tile.state = GridTile.State.Occupied;
        tile.canBeInteracted = true;
        tile.platformInfo = new PlatformInfo();
        EnableTile(tile, true);
    }

    /// <summary>The first two rows and the last two below the finish stay free.</summary>
    PlatformItemType? DrawItem(GridPos position)
    {
        int finish = gameManager.currentLevelHeight;
        if (position.Row == finish) return PlatformItemType.Currency;
        if (position.Row < 2 || position.Row >= finish - 2) return null;
        PlatformItemType? item = SpawnTemplate<PlatformItemType>.Draw(platformItems, currentLevel);
        if (item == PlatformItemType.AdForBooster && !AdServices.RewardedAdsEnabled()) item = null;
        return item ?? (gameManager.isCoinGeneratorActive ? PlatformItemType.Currency : null);
    }

    void SpawnPlatformItem(GridTile tile, PlatformItemType type)
    {
        tile.platformInfo.savedPlatformItem = (int)type;
        platformItemPools[type].Take().Init(tile);
    }

    /// <summary>Nothing goes while the pet falls past it.</summary>
    void ReleaseUnseen()
    {
        if (gameManager.player.playerState == PlayerState.Falling) return;
        foreach (BasePlatform platform in madePlatforms)
        {
            if (platform.State == ObjectState.Active && !IsPlatformAroundCamera(platform)) EnableTile(platform.tile!, false);
        }
    }

    bool IsPlatformAroundCamera(BasePlatform platform)
    {
        Vector3 at = platform.Transform.Position;
        return at.X >= bounds.XMin - (GridPos.Gap / 2f) && at.X <= bounds.XMax && at.Y >= bounds.YMin && at.Y <= bounds.YMax;
    }

    /// <summary>Shows the leaf of a cell as that remembers it, or takes it out of the picture with all that lies on it.</summary>
    void EnableTile(GridTile tile, bool enable)
    {
        tile.enabled = enable;
        if (enable)
        {
            Show(tile);
            int item = tile.platformInfo.savedPlatformItem;
            if (item != PlatformInfo.NoItem) SpawnPlatformItem(tile, (PlatformItemType)item);
        }
        else if (tile.Platform is { } platform)
        {
            tile.platformItem?.Release();
            tile.Platform = null;
            platform.tile = null;
            platformPools[tile.platformInfo.type].Release(platform);
        }
    }

    void Show(GridTile tile)
    {
        BasePlatform platform = platformPools[tile.platformInfo.type].Take();
        tile.Platform = platform;
        platform.tile = tile;
        platform.Transform.Position = tile.GridPos.PlatformPos;
        platform.Transform.LocalScale = new Vector3(tile.GridPos.IsMirrored ? -1 : 1, 1, 1);
        platform.SetPlatformInfo(tile.platformInfo);
    }
}
