using System.Diagnostics;
using Desktop;
using Engine;
using static SDL.SDL3;

namespace Bench;

/// <summary>The program as the player has it, pictures and all, with a window that nobody sees. Each run is a process of its own.</summary>
static class WindowBench
{
    public const string Window = "window";

    const string Start = "start", House = "house", Play = "play";
    const int Width = 1920, Height = 1080;

    /// <summary>From the double click to the first picture.</summary>
    public static Measurement FirstPicture()
    {
        double seconds = Median(Start);
        return new Measurement($"{seconds:0.00} s", "1 s", seconds <= 1);
    }

    /// <summary>From the press on Play to the first picture of the house, without the iris.</summary>
    public static Measurement HouseOpens()
    {
        double seconds = Median(House);
        return new Measurement($"{seconds:0.00} s", "1 s", seconds <= 1);
    }

    /// <summary>After twenty seconds in the house with twelve grown creatures.</summary>
    public static Measurement Memory()
    {
        double megabytes = Take(Play);
        return new Measurement($"{megabytes:0} MB, besides the pictures on the graphics card", "450 MB", megabytes <= 450);
    }

    public static int Run(string what)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        using Process self = Process.GetCurrentProcess();
        using Desktop.Window window = new("Bench", Width, Height);
        Painter painter = new(window.Gl);
        switch (what)
        {
            case Start:
                FreshGame.Begin();
                Scenes.Load(Scenes.Names.First());
                Show();
                Console.WriteLine((DateTime.Now - self.StartTime).TotalSeconds);
                break;
            case House:
                FreshGame.Begin();
                Scenes.Load("_StartScene");
                for (int i = 0; i < 30; i++) Show();
                long start = Stopwatch.GetTimestamp();
                for (SceneLoad load = Scenes.Load("House")!; !load.IsDone;) Show();
                Show();
                Console.WriteLine(Stopwatch.GetElapsedTime(start).TotalSeconds);
                break;
            default:
                HouseBench.Enter();
                for (int i = 0; i < 1200; i++) Show();

                // Without a graphics card its pictures lie in this process.
                Console.WriteLine((self.WorkingSet64 - painter.PictureBytes) / (double)(1 << 20));
                break;
        }

        return 0;

        void Show()
        {
            World.Step(1f / 60, draw: true);
            painter.Paint(DrawList.Main, Width, Height);
            window.Show();
        }
    }

    static double Median(string what) => Enumerable.Range(0, 5).Select(_ => Take(what)).Order().ElementAt(2);

    static double Take(string what) => double.Parse(OtherProcess.Run(Window, what).Lines[^1]);
}
