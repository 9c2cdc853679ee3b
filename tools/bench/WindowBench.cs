using System.Diagnostics;
using System.Runtime.InteropServices;
using Desktop;
using Engine;
using Look;
using Robot;
using static SDL.SDL3;

namespace Bench;

/// <summary>The program as the player has it, with a window that nobody sees. Each run is a process of its own.</summary>
static class WindowBench
{
    public const string Window = "window";

    const string Start = "start", House = "house", Play = "play";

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

    /// <summary>After an hour of a child's play, with games, stories and shows.</summary>
    public static Measurement Memory()
    {
        double megabytes = Take(Play);
        return new Measurement($"{megabytes:0} MB, besides the pictures on the graphics card", "450 MB", megabytes <= 450);
    }

    public static int Run(string what)
    {
        using Process self = Process.GetCurrentProcess();
        using Stage stage = new(1920, 1080);
        switch (what)
        {
            case Start:
                FreshGame.Begin();
                Scenes.Load(Scenes.Names.First());
                stage.Show();
                Console.WriteLine((DateTime.Now - self.StartTime).TotalSeconds);
                break;
            case House:
                FreshGame.Begin();
                Scenes.Load("_StartScene");
                for (int i = 0; i < 30; i++) stage.Show();
                long start = Stopwatch.GetTimestamp();
                for (SceneLoad load = Scenes.Load("House")!; !load.IsDone;) stage.Show();
                stage.Show();
                Console.WriteLine(Stopwatch.GetElapsedTime(start).TotalSeconds);
                break;
            default:
                SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
                using (new Loudspeaker { IsOn = true })
                {
                    PlayOn(stage);

                    // Without a graphics card its pictures lie in this process, and between them what its driver has freed.
                    stage.ForgetOldPictures();
                    TrimHeap(0);
                    Console.WriteLine((self.WorkingSet64 - stage.PictureBytes) / (double)(1 << 20));
                }
                break;
        }

        return 0;
    }

    [DllImport("libc", EntryPoint = "malloc_trim")]
    static extern int TrimHeap(nint rest);

    /// <summary>An hour of which a frame every few seconds is drawn: enough to need every picture.</summary>
    static void PlayOn(Stage stage)
    {
        const int Seed = 1, Minutes = 60, Share = 200;
        int frames = 0;
        FreshGame.Begin(Seed);
        Finger.EachFrame = () =>
        {
            if (++frames % Share == 0) stage.Show();
        };
        Session.Begin();
        new Child(Seed).Play(Minutes);
    }

    static double Median(string what) => Enumerable.Range(0, 5).Select(_ => Take(what)).Order().ElementAt(2);

    static double Take(string what) => double.Parse(OtherProcess.Run(Window, what).Lines[^1]);
}
