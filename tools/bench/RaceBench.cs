using Engine;
using Look;
using Mollips.PetsRacing;
using Quillotar;

namespace Bench;

/// <summary>Three runners on a river so full that thirty platforms and more are in view: more than the widest screen shows.</summary>
static class RaceBench
{
    public static Measurement Frame()
    {
        const float Step = 6;
        FreshGame.Begin();
        Screen.Resize(9000, 900);
        foreach (string creature in (string[])["cat", "owl", "bunny"]) SavedData.SetInt("Unlocked_Animal_" + creature, 4);
        SavedData.SetInt(GameManager.completedLevelSaveData, 0);
        Scenes.Load("PetsRacing");
        for (int i = 0; i < 1200; i++) World.Step(1f / 60, draw: true);
        LevelGenerator river = LevelGenerator.Instance!;
        Bounds view = Camera.Main!.View;
        for (int lane = 0; lane < river.numberOfLanes; lane++)
        {
            for (float x = view.Min.X; x < view.Max.X; x += Step)
            {
                river.SpawnPlatform(-1, lane, river.player.currentPlatform!.moveSpeed, x, spawnCoin: true);
            }
        }

        Measurement frame = Frames.Measure(900).Judge();
        int platforms = river.GetAllSpawnedPlatforms().Count;
        Screen.Resize(1600, 900);
        return platforms >= 30 ? frame : frame with { Figure = $"only {platforms} platforms", IsFine = false };
    }
}
