using Engine;
using Mollips.PetsRacing;
using Quillotar;

namespace Bench;

/// <summary>The race in a very wide window: three runners among thirty platforms and more.</summary>
static class RaceBench
{
    const int Frames = 900;

    public static Measurement Memory()
    {
        long bytes = Race().Bytes;
        return new Measurement($"{bytes} bytes in the median frame", "0", bytes == 0);
    }

    public static Measurement Time()
    {
        double time = Race().Milliseconds;
        int platforms = LevelGenerator.Instance!.GetAllSpawnedPlatforms().Count;
        return new Measurement($"{time:0.00} ms in the median frame, {platforms} platforms", "at most 4", time <= 4 && platforms >= 30);
    }

    static MedianFrame Race()
    {
        FreshGame.Begin();
        Screen.Resize(9000, 900);
        foreach (string creature in (string[])["cat", "owl", "bunny"]) SavedData.SetInt("Unlocked_Animal_" + creature, 4);
        Scenes.Load("PetsRacing");
        for (int i = 0; i < 1200; i++) World.Step(1f / 60, draw: true);
        MedianFrame frame = MedianFrame.Measure(Frames);
        Screen.Resize(1600, 900);
        return frame;
    }
}
