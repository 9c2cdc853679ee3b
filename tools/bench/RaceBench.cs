using Engine;
using Look;
using Mollips.PetsRacing;
using Quillotar;

namespace Bench;

/// <summary>The race in a very wide window: three runners among thirty platforms and more.</summary>
static class RaceBench
{
    public static Measurement Frame()
    {
        FreshGame.Begin();
        Screen.Resize(9000, 900);
        foreach (string creature in (string[])["cat", "owl", "bunny"]) SavedData.SetInt("Unlocked_Animal_" + creature, 4);
        Scenes.Load("PetsRacing");
        for (int i = 0; i < 1200; i++) World.Step(1f / 60, draw: true);
        Measurement frame = Frames.Measure(900).Judge();
        int platforms = LevelGenerator.Instance!.GetAllSpawnedPlatforms().Count;
        Screen.Resize(1600, 900);
        return platforms >= 30 ? frame : frame with { Figure = $"only {platforms} platforms", IsFine = false };
    }
}
