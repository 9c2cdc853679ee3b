namespace Mollips.PetsRacing;

/// <summary>How platforms come and go.</summary>
public partial class LevelGenerator
{
    /// <summary>Asks for a platform right outside the view.</summary>
    const float AtTheEdge = -999.9f;

    /// <summary>Speed of a platform that comes to somebody's help: what overtakes it must still be slow enough to leap onto.</summary>
    float RescueSpeed => 0.7f * platformSpeed.X;

    /// <summary>How high coins and tokens float above the floor.</summary>
    const float ItemHeight = 0.5f;

    public float spawnInterval = 0.5f, nextSpawnTime = 2;

    /// <summary>Of so many platforms one may carry a coin: one whose number lies between the two limits.</summary>
    public int platformBatchSize = 30;

    public (int From, int To) platformGeneratedOn = (15, 30);

    readonly List<Platform> SpawnedPlatforms = [];
    readonly Collider?[] found = new Collider?[8];
    int platformToSpawnCoin, numberOfPlatformsSpawned;

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<Platform> GetAllSpawnedPlatforms() => SpawnedPlatforms;

    public bool IsPlayerPaddling(Platform platform) => player.currentPlatform == platform && IsPlayerPaddlingIn(platform.lane);

    public bool IsPlayerPaddlingIn(int lane) =>
        gameManager.boosterController.IsBoosterActive(Boosters.Paddle) && player.currentPlatform is { } platform && platform.lane == lane;

    /// <summary>The next one in the same lane, if it can be seen.</summary>
    public Platform? GetPlatformAhead(Platform of)
    {
        Platform? nearest = null;
        foreach (Platform platform in SpawnedPlatforms)
        {
            float x = platform.Transform.Position.X;
            if (platform.lane != of.lane || x <= of.Transform.Position.X || !IsInView(platform, platform.GetExtents().X)) continue;
            if (nearest is null || x < nearest.Transform.Position.X) nearest = platform;
        }

        return nearest;
    }

    /// <summary>One of another lane whose floor touches a circle.</summary>
    public Platform? GetPlatformAt(Vector2 place, float radius, int otherThanLane)
    {
        foreach (Platform platform in SpawnedPlatforms)
        {
            Bounds floor = platform.WalkableBounds;
            Vector2 closest = Vector2.Clamp(place, floor.Min.XY(), floor.Max.XY());
            if (platform.lane != otherThanLane && Vector2.Distance(place, closest) <= radius) return platform;
        }

        return null;
    }

    /// <summary>The nearest one that still moves and can be seen.</summary>
    public Platform? GetNearestPlatform(Vector3 to)
    {
        float least = 99;
        Platform? nearest = null;
        foreach (Platform platform in SpawnedPlatforms)
        {
            float distance = Vector3.Distance(platform.Transform.Position, to);
            if (platform.isStatic || distance >= least || !IsInView(platform, platform.GetSize().X)) continue;
            least = distance;
            nearest = platform;
        }

        return nearest;
    }

    /// <summary>A platform for somebody who has none, in the middle lane if that has room there.</summary>
    public Platform FindPlaceFor(Mollip mollip)
    {
        const float BeforeFinish = 8;
        float x = Math.Clamp(mollip.Transform.Position.X, leftEnd, levelLength - BeforeFinish);
        int middle = numberOfLanes / 2;
        for (int i = 0; i < 2 * numberOfLanes; i++)
        {
            // Where there is no room at all, something has to go.
            int lane = (middle + i) % numberOfLanes;
            if (i >= numberOfLanes) RemovePlatformsInLane(lane);
            if (SpawnPlatform(-1, lane, RescueSpeed, x, spawnCoin: false) is { } platform) return platform;
        }

        return Place(DrawTemplate(), middle, RescueSpeed, x);
    }

    /// <summary>Lets something float along on both sides of a platform. What comes up behind it goes: it would soon push it away.</summary>
    public void AddNeighbours(Platform to)
    {
        const float Ahead = 0.3f, Room = 5.5f;
        float x = to.Transform.Position.X + Ahead;
        for (int lane = to.lane - 1; lane <= to.lane + 1; lane += 2)
        {
            for (int i = SpawnedPlatforms.Count - 1; i >= 0; i--)
            {
                Platform other = SpawnedPlatforms[i];
                if (other.lane == lane && IsFree(other) && other.Transform.Position.X < x + Room) DestroyPlatform(other);
            }

            SpawnPlatform(-1, lane, to.moveSpeed, x, spawnCoin: false);
        }
    }

    public void PauseAllPlatforms(bool pause)
    {
        foreach (Platform platform in SpawnedPlatforms) platform.isMoving = !pause;
    }

    /// <summary>Takes away what has left the view.</summary>
    /// <param name="removeStatic">Takes also what has been stopped, or lets it go on if somebody stands on it.</param>
    public void CleanupPlatforms(bool removeStatic)
    {
        for (int i = SpawnedPlatforms.Count - 1; i >= 0; i--)
        {
            Platform platform = SpawnedPlatforms[i];
            if (IsFree(platform) && ((removeStatic && platform.isStatic) || !IsInView(platform, platform.GetExtents().X)))
            {
                DestroyPlatform(platform);
            }
            else if (removeStatic && platform.isStatic)
            {
                platform.isStatic = false;
                platform.moveSpeed = RescueSpeed;
            }
        }
    }

    public void RemovePlatformsInLane(int lane)
    {
        for (int i = SpawnedPlatforms.Count - 1; i >= 0; i--)
        {
            if (SpawnedPlatforms[i].lane == lane && IsFree(SpawnedPlatforms[i])) DestroyPlatform(SpawnedPlatforms[i]);
        }
    }

    /// <summary>At the edge of the view.</summary>
    /// <param name="platformIndex">-1 lets chance decide.</param>
    /// <param name="front">At the right edge, not the left one.</param>
    public Platform? SpawnPlatform(int platformIndex, int laneIndex, float speed, bool spawnCoin, bool front) =>
        SpawnPlatformBase(platformIndex, laneIndex, speed, spawnCoin, front, AtTheEdge);

    /// <summary>At a place.</summary>
    public Platform? SpawnPlatform(int platformIndex, int laneIndex, float speed, float posX, bool spawnCoin) =>
        SpawnPlatformBase(platformIndex, laneIndex, speed, spawnCoin, front: false, posX);

    public void SpawnCoinOnPlatform(Platform platform)
    {
        Coin coin = GetCurrentLevelData().rewardTemplates[0].Copy(platform.Owner).Get<Coin>()!;
        coin.Transform.LocalPosition = new Vector3(0, platform.offset + ItemHeight, 0);
        coin.SetPlatform(platform);
    }

    static bool IsFree(Platform platform) => !platform.isMollipOn && !platform.dontDestroy;

    /// <summary>New ones in every lane: faster than usual from the left, slower from the right. The player soon meets both.</summary>
    void LevelGenerate()
    {
        const float Least = 0.4f, Most = 1.7f;
        CleanupPlatforms(removeStatic: false);
        float difficulty = GetCurrentLevelData().LevelLengthDifficulty.At(player.progression) / 100;
        float extra = difficulty * platformSpeed.Y, playerSpeed = player.currentPlatform?.moveSpeed ?? 0;
        for (int lane = 0; lane < numberOfLanes; lane++)
        {
            float speed = platformSpeed.X + Chance.Range(Least, Most) + Chance.Range(0, extra);

            // What would not catch up with the player anyway falls back all the more.
            if (playerSpeed > speed) speed += speed - playerSpeed + 0.3f;
            speed = MathF.Max(speed, Platform.SlowestSpeed);

            // Most that comes from the right drives on ahead: if only that carried stars and tokens, hardly any would be reached.
            if (SpawnPlatform(-1, lane, speed, spawnCoin: true, front: false) is null) PushLast(lane, speed);
        }

        for (int lane = 0; lane < numberOfLanes; lane++)
        {
            float speed = platformSpeed.X - Chance.Range(Least, Most) + Chance.Range(0, extra);
            if (playerSpeed < speed) speed = playerSpeed + 0.4f;
            SpawnPlatform(-1, lane, MathF.Max(speed, Platform.SlowestSpeed), spawnCoin: true, front: true);
        }
    }

    /// <summary>
    /// What creeps along the left edge lets nothing else in. It gets the push that the next one would give it: else all the river
    /// comes to a stop round a player who is slow.
    /// </summary>
    void PushLast(int lane, float speed)
    {
        const float Creeping = 3;
        Platform? last = null;
        foreach (Platform platform in SpawnedPlatforms)
        {
            if (platform.lane != lane) continue;
            if (last is null || platform.Transform.Position.X < last.Transform.Position.X) last = platform;
        }

        if (last is { isStatic: false, moveSpeed: < Creeping }) last.moveSpeed = speed;
    }

    /// <summary>None where there is no room, and none that would reach beyond the finish.</summary>
    Platform? SpawnPlatformBase(int platformIndex, int laneIndex, float speed, bool spawnCoin, bool front, float posX)
    {
        if (laneIndex < 0 || laneIndex >= numberOfLanes) return null;
        PlatformTemplate template = platformIndex < 0 ? DrawTemplate() : GetCurrentLevelData().platformTemplates[platformIndex];
        float half = template.width / 2;
        if (posX == AtTheEdge) posX = front ? mainCamera.BoundsMax().X + half : mainCamera.BoundsMin().X - half;
        if (posX + half >= levelLength || !IsSpaceFree(new Vector2(posX, LaneHeight(laneIndex)), half)) return null;
        Platform platform = Place(template, laneIndex, speed, posX);
        if (spawnCoin) TrySpawnItem(platform);
        return platform;
    }

    Platform Place(PlatformTemplate template, int lane, float speed, float x)
    {
        Platform platform = template.template.Copy(new Vector3(x, LaneHeight(lane), Transform.Position.Z)).Get<Platform>()!;
        platform.SetSpeed(speed, catchUp: false);
        platform.lane = lane;
        platform.SetLayer(-(lane + 1));
        platform.isMoving = true;
        numberOfPlatformsSpawned++;
        SpawnedPlatforms.Add(platform);
        return platform;
    }

    PlatformTemplate DrawTemplate()
    {
        List<PlatformTemplate> templates = GetCurrentLevelData().platformTemplates;
        int total = 0, drawn = 0;
        foreach (PlatformTemplate template in templates) total += template.spawnChance;
        for (int chance = Chance.Range(0, total); chance >= templates[drawn].spawnChance; drawn++) chance -= templates[drawn].spawnChance;
        return templates[drawn];
    }

    bool IsSpaceFree(Vector2 position, float platformExtents) =>
        Query.Box(position.At(0), new Vector3(platformExtents, 0.05f, 1), 1 << GameLayers.MovingPlatform, triggers: true, found) == 0;

    /// <summary>At most one thing lies on a platform: a coin on one of each batch or while they rain, else perhaps a token.</summary>
    void TrySpawnItem(Platform platform)
    {
        int number = numberOfPlatformsSpawned % platformBatchSize;
        if (number == 0) platformToSpawnCoin = Chance.Range(platformGeneratedOn.From, platformGeneratedOn.To);
        BoosterController boosters = gameManager.boosterController;
        if (number == platformToSpawnCoin || boosters.IsBoosterActive(Boosters.CoinGenerator)) SpawnCoinOnPlatform(platform);
        else boosters.TrySpawnBoosterToken(platform);
    }

    /// <param name="margin">How far outside it still counts, at its sides.</param>
    bool IsInView(Platform platform, float margin)
    {
        float x = platform.Transform.Position.X;
        return mainCamera.BoundsMax().X > x - margin && mainCamera.BoundsMin().X < x + margin;
    }

    void DestroyPlatform(Platform platform)
    {
        SpawnedPlatforms.Remove(platform);
        platform.Dive();
    }
}
