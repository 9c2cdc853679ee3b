using System.Diagnostics;
using Desktop;
using Engine;
using static SDL.SDL3;

namespace Bench;

/// <summary>The whole program as the player has it, with a window that nobody sees: the house with twelve grown creatures.</summary>
static class WindowBench
{
    /// <summary>A process of its own: what others have left behind would count too.</summary>
    public const string Play = "play-in-window";

    const int Limit = 450;

    public static Measurement Memory()
    {
        int megabytes = int.Parse(OtherProcess.Run(Play).Lines[^1]);
        return new Measurement($"{megabytes} MB for the whole game, besides its pictures on the graphics card", $"at most {Limit}", megabytes <= Limit);
    }

    public static int Run()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        using Window window = new("Bench", 1920, 1080);
        Painter painter = new(window.Gl);
        HouseBench.Enter();
        for (int i = 0; i < 1200; i++)
        {
            World.Step(1f / 60, draw: true);
            painter.Paint(DrawList.Main, 1920, 1080);
        }

        using Process self = Process.GetCurrentProcess();

        // Without a graphics card its pictures lie in this process.
        Console.WriteLine((self.WorkingSet64 - painter.PictureBytes) >> 20);
        return 0;
    }
}
