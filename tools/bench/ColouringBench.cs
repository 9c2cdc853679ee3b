using System.Diagnostics;
using Engine;
using Look;
using Mollips;
using Quillotar;

namespace Bench;

/// <summary>The colouring book: a hasty child with the broad brush, and a house full of its drawings.</summary>
static class ColouringBench
{
    const int FrameCount = 600;

    /// <summary>How much longer a frame takes while the brush goes round and round.</summary>
    public static Measurement Stroke()
    {
        FreshGame.Begin();
        Screen.Resize(1920, 1080);
        Scenes.Load("Drawing");
        for (int i = 0; i < 30; i++) World.Step(1f / 60, draw: true);
        Input.Began(1, new Vector2(216, 600));
        World.Step(1f / 60);
        Input.Ended(1, new Vector2(216, 600));
        for (int i = 0; i < 30; i++) World.Step(1f / 60, draw: true);
        double rest = Frames.Measure(FrameCount).Milliseconds;

        // Three rounds a second, larger every second.
        List<double> times = [];
        Input.Began(1, Place(0));
        for (int i = 1; i <= FrameCount; i++)
        {
            Input.Moved(1, Place(i - 0.5f));
            Input.Moved(1, Place(i));
            long start = Stopwatch.GetTimestamp();
            World.Step(1f / 60, draw: true);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        times.Sort();
        double most = times[FrameCount * 95 / 100] - rest;
        return new Measurement($"{most:0.00} ms more in 95 of 100 frames", "2 ms", most <= 2);

        static Vector2 Place(float frame)
        {
            (float sin, float cos) = MathF.SinCos(frame * MathF.Tau / 20);
            return new Vector2(632, 450) + (new Vector2(cos, sin) * (100 + (frame / 3)));
        }
    }

    /// <summary>How much longer the house takes to open when the child has made fifty drawings and hats.</summary>
    public static Measurement Start()
    {
        const int Rounds = 25;
        Open(drawings: 50);
        List<double> ratios = [];
        for (int i = 0; i < Rounds; i++) ratios.Add(Open(drawings: 50) / Open(drawings: 0));
        ratios.Sort();
        double median = ratios[Rounds / 2];
        return new Measurement($"{median:0.00} times as long with fifty drawings", "1.1 times", median <= 1.1);
    }

    /// <summary>The whole way from the title to the first frame of the house.</summary>
    static double Open(int drawings)
    {
        FreshGame.Begin();
        SavedData.SetString("Unlocked_Minigames", "|1;1");
        string folder = Directory.CreateDirectory(Path.Combine(Folders.Data, "CraftedItems")).FullName;
        byte[] picture = new Bitmap(256, 256).ToPng();
        for (int i = 0; i < drawings; i++)
        {
            string kind = i % 2 == 0 ? $"Drawing_0_ID_{i}_{i / 2 % 3}" : $"Hat_0_ID_{i}_(0.00, 1.00, 0.00)";
            File.WriteAllBytes(Path.Combine(folder, $"ItemBase{kind}.png"), picture);
        }

        if (drawings > 0) SavedData.SetString(HouseDrawingsController.DrawingSlotsString, "0;0;False;True|2;1;False;True|4;2;False;True");
        long start = Stopwatch.GetTimestamp();
        SceneLoad load = Scenes.Load("House")!;
        while (!load.IsDone) World.Step(1f / 60, draw: true);
        World.Step(1f / 60, draw: true);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
