using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>Six creatures that walk round each other, without a window.</summary>
static class WalkBench
{
    const float FrameTime = 1f / 30;
    const int Frames = 3000;

    public static Measurement Run()
    {
        World.Reset();
        Scenes.Load("Showroom/Walking");
        List<double> speeds = [];
        for (int round = 0; round < 12; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < Frames; i++) World.Step(FrameTime);
            speeds.Add(Frames * FrameTime / Stopwatch.GetElapsedTime(start).TotalSeconds);
        }

        speeds.Sort();
        double median = speeds[speeds.Count / 2];
        return new Measurement($"{median:0} times as fast as life", "at least 500", median >= 500);
    }
}
