namespace Mollips.PetsRacing;

/// <summary>The rivals, and the stages beside the river from which they come back into the race.</summary>
public partial class LevelGenerator
{
    readonly List<SceneObject> SpawnedSidePlatforms = [];

    public List<EnemyMollip> enemies { get; } = [];

    public EnemyMollip CreateEnemyMollip(SceneObject slider, string animalKey)
    {
        EnemyMollip enemy = enemyMollipTemplate.Copy().Get<EnemyMollip>()!;
        enemies.Add(enemy);
        enemy.animalKey = animalKey;
        enemy.runSpeed = GameManager.GetRunSpeed(animalKey) ?? 1;
        enemy.decidionTime = GetCurrentLevelData().enemyDecisionTime;
        enemy.farthest = 5.5f * enemies.Count;
        enemy.SetSkin(AnimalManager.Instance!.GetFullSkinName(animalKey));
        enemy.CreateHandle(slider);
        return enemy;
    }

    public void PauseEnemies(bool pause)
    {
        foreach (EnemyMollip enemy in enemies) enemy.Pause(pause);
    }

    public void SpeedUpEnemies()
    {
        foreach (EnemyMollip enemy in enemies) enemy.SpeedUp();
    }

    /// <summary>Right of the view, on the lower bank. None while there is one, and none near the finish.</summary>
    public SceneObject? CreateSidePlatform()
    {
        const float LastShare = 0.75f, BeyondView = 4;
        if (IsSidePlatformInView() || player.progression > LastShare * levelLength) return null;
        Vector3 place = new(mainCamera.BoundsMax().X + BeyondView, -CameraOffset.RiverHeight, -1);
        SceneObject stage = GetCurrentLevelData().sidePlatformTemplate.Copy(place);
        SpawnedSidePlatforms.Add(stage);
        Run(DestroySidePlatform(stage));
        return stage;
    }

    bool IsSidePlatformInView()
    {
        const float Margin = 5;
        foreach (SceneObject stage in SpawnedSidePlatforms)
        {
            float x = stage.Transform.Position.X;
            if (mainCamera.BoundsMax().X > x - Margin && mainCamera.BoundsMin().X < x + Margin) return true;
        }

        return false;
    }

    IEnumerator<Wait> DestroySidePlatform(SceneObject stage)
    {
        const float TimeInUse = 30;
        yield return Wait.Seconds(TimeInUse);
        SpawnedSidePlatforms.Remove(stage);
        stage.Destroy(after: TimeInUse);
    }
}
