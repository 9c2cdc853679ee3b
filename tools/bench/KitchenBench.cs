using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>The kitchen with its cat and its owl.</summary>
static class KitchenBench
{
    public static Measurement DrawCalls()
    {
        World.Reset();
        Scenes.Load("Showroom/Kitchen");
        int most = 0;
        for (int i = 0; i < 300; i++)
        {
            World.Step(1f / 30, draw: true);
            most = Math.Max(most, DrawList.Main.Batches.Length);
        }

        return new Measurement($"{most} draw calls", "at most 20", most is > 0 and <= 20);
    }

    /// <summary>A whole run of the renderer: start, first frame, and its picture in a file.</summary>
    public static Measurement Start()
    {
        string look = Path.Combine(Resources.Folder, "..", "bin", "Look", "release", "Look");
        string picture = Path.GetTempFileName();
        double[] times = [.. Enumerable.Range(0, 7).Select(_ => Draw()).Order()];
        File.Delete(picture);
        return new Measurement($"{times[3]:0.00} s to the first picture", "at most 1 s", times[3] <= 1);

        double Draw()
        {
            long start = Stopwatch.GetTimestamp();
            using Process process = Process.Start(look, ["Showroom/Kitchen", picture, "0"]);
            process.WaitForExit();
            return process.ExitCode == 0
                ? Stopwatch.GetElapsedTime(start).TotalSeconds
                : throw new InvalidOperationException("Nothing was drawn.");
        }
    }
}
