namespace Mollips.PetsRacing;

/// <summary>Who runs against the player, and how runners get from dry land into the race.</summary>
public partial class GameManager
{
    const int MostRivals = 2;

    /// <summary>Runners on the bridge are in front of it, whatever floats by.</summary>
    const int OnTheBridge = 10;

    const float NearTheBridge = -1;

    readonly List<EnemyMollip> enemyMollips = [];

    /// <summary>How many rivals there are, or will be.</summary>
    public int GetEnemyCount() => gameStarted ? enemyMollips.Count : Math.Min(GetAvailableMollips().Count, MostRivals);

    /// <summary>Somebody leaps from the bridge, or from beside the river, onto the nearest platform.</summary>
    public void OnMollipReachBridgeEnd(Mollip mollip, bool isPlayer, bool startLine)
    {
        const float PlayerSpeed = 2.5f, RivalSpeed = 3.5f, Near = -0.1f;
        Platform platform = levelGenerator.GetNearestPlatform(mollip.Transform.Position) ?? levelGenerator.FindPlaceFor(mollip);
        mollip.canJump = false;
        mollip.currentPlatform = null;
        mollip.Transform.Position = mollip.Transform.Position with { Z = -1.5f };
        mollip.Transform.SetParent(platform.Transform);
        platform.expectedMollips++;
        float x = MathF.Min(0, platform.GetStop(platform.mollips.Count));
        mollip.animationsController.JumpTo(
            new Vector3(x, platform.offset, Near), JumpLandingType.Instant, localSpace: true, onJumpEnd: null, Arrive);

        void Arrive()
        {
            mollip.animationsController.EnableUpdate(true);
            mollip.AttachToPlatform(platform, new Vector2(x, platform.offset), instant: false, JumpDirection.DOWN);
            mollip.canJump = true;
            platform.expectedMollips--;
            if (startLine)
            {
                platform.moveSpeed = isPlayer ? PlayerSpeed : RivalSpeed;
                if (isPlayer)
                {
                    levelGenerator.ReleaseStartingPlatforms();
                    CreateEnemies();
                }
            }

            mollip.Shadow.ShowShadow(true);
            mollip.animationsController.jumpingController.End(true, null);
        }
    }

    public void RespawnEnemies()
    {
        foreach (EnemyMollip enemy in enemyMollips) enemy.Restart();
    }

    /// <summary>The grown creatures that have stayed at home.</summary>
    List<string> GetAvailableMollips()
    {
        List<string> keys = AnimalManager.Instance!.GetAllAnimalsOfStage(AnimalManager.AnimalStage.Adult);
        List<string> travelling = MinigameManager.Instance?.GetTravellingMollips() ?? [];
        keys.RemoveAll(key => key == AnimalManagerData.Any || key == playerMollip.animalKey || travelling.Contains(key));
        return keys;
    }

    void CreateEnemies()
    {
        List<string> keys = GetAvailableMollips();
        TryCreateRandomEnemy(keys, startPosIndex: 0, startXOffset: -4);
        TryCreateRandomEnemy(keys, startPosIndex: 2, startXOffset: -3);
        UpdateProgressBar();
        playerMollip.EnableProgressHandle(true);
        foreach (EnemyMollip enemy in enemyMollips) enemy.EnableProgressHandle(true);
        gameStarted = true;
        boosterController.OpenWheelWhenFull();
    }

    bool TryCreateRandomEnemy(List<string> keys, int startPosIndex, float startXOffset)
    {
        if (keys.Count == 0) return false;
        string key = Chance.Pick(keys);
        keys.Remove(key);
        EnemyMollip enemy = levelGenerator.CreateEnemyMollip(progressSlider.Owner, key);
        enemyMollips.Add(enemy);
        enemy.SetLayer(OnTheBridge);
        enemy.Transform.Position = levelStartLine!.GetPosition(startPosIndex).Position + new Vector3(startXOffset, 0, NearTheBridge);
        levelStartLine.SetEnemyMollip(enemy, startPosIndex);
        return true;
    }

    void UpdateProgressBar()
    {
        progressSlider.Value = playerMollip.GetProgressionNormalized();
        EnemyMollip? nearest = null;
        foreach (EnemyMollip enemy in enemyMollips)
        {
            if (nearest is null || DistanceToPlayer(enemy) < DistanceToPlayer(nearest)) nearest = enemy;
            float shown = enemy.rectTransform.AnchorMin.X;
            shown += (PlaceOnBar(enemy) - shown) * (1 - MathF.Exp(-5 * Time.Step));
            enemy.rectTransform.AnchorMin = new Vector2(shown, 0);
            enemy.rectTransform.AnchorMax = new Vector2(shown, 1);
            enemy.rectTransform.OffsetMin = enemy.rectTransform.OffsetMax = Vector2.Zero;
        }

        // The one beside the player's boat lies right behind it, and so hides nobody farther on.
        nearest?.rectTransform.SiblingIndex = enemyMollips.Count - 1;

        float DistanceToPlayer(EnemyMollip enemy) => MathF.Abs(enemy.progression - playerMollip.progression);
    }

    /// <summary>
    /// Boats that would hide each other keep a little apart, so that one sees who is ahead. Near the ends of the bar they share the room.
    /// </summary>
    float PlaceOnBar(EnemyMollip enemy)
    {
        const float BoatLength = 0.1f;
        float own = enemy.GetProgressionNormalized(), player = progressSlider.Value;
        bool isAhead = enemy.progression > playerMollip.progression;
        int place = 1, boats = 1;
        foreach (EnemyMollip other in enemyMollips)
        {
            if (other == enemy || other.progression > playerMollip.progression != isAhead) continue;
            boats++;
            if (isAhead ? other.progression < enemy.progression : other.progression > enemy.progression) place++;
        }

        float room = isAhead ? 1 - player : player, distance = place * MathF.Min(BoatLength, room / (boats + 1));
        return isAhead ? MathF.Max(own, player + distance) : MathF.Min(own, player - distance);
    }
}
