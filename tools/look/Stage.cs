using System.Runtime.InteropServices;
using Desktop;
using Engine;
using Quillotar;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Look;

/// <summary>The real renderer on a window that nobody sees, with time that moves only when asked.</summary>
sealed class Stage : IDisposable
{
    public const float FrameTime = 1f / 60;

    readonly Window window;
    readonly Painter painter;
    readonly DirectoryInfo saves = Directory.CreateTempSubdirectory("look");

    public Stage(int width, int height)
    {
        Environment.SetEnvironmentVariable("SDL_VIDEO_DRIVER", "offscreen");
        SDL_SetHint("SDL_VIDEO_DRIVER", "offscreen");
        window = new Window("Look", width, height);
        painter = new Painter(window.Gl);
        Width = width;
        Height = height;
        Screen.Resize(width, height);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>
    /// Opens a scene as if the game had just begun, for the first time unless something is saved, and shows its first frame.
    /// </summary>
    /// <param name="saved">What a player has saved before.</param>
    public void Open(string scene, IReadOnlyDictionary<string, string>? saved = null)
    {
        World.Reset();
        BeginSaves();
        foreach ((string key, string value) in saved ?? new Dictionary<string, string>()) SavedData.SetString(key, value);
        Chance.Seed(1);
        Time.SetWallClock(new DateTime(2026, 6, 1, 9, 0, 0, DateTimeKind.Utc));
        SceneLoad? load = Scenes.Load(scene);
        while (load is { IsDone: false })
        {
            World.Step(FrameTime, draw: true);
            if (!load.IsDone) Thread.Sleep(1);
        }
    }

    public void Step() => World.Step(FrameTime, draw: true);

    /// <summary>What the window shows now: RGBA, the highest row first.</summary>
    public Picture Draw()
    {
        painter.Paint(DrawList.Main, Width, Height);
        Picture picture = new(Width, Height);
        window.Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        Span<byte> row = new byte[Width * 4];
        for (int y = 0; y < Height; y++)
        {
            window.Gl.ReadPixels(0, Height - 1 - y, (uint)Width, 1, PixelFormat.Rgba, PixelType.UnsignedByte, row);
            MemoryMarshal.Cast<byte, uint>(row).CopyTo(picture.Pixels.AsSpan(y * Width));
        }

        return picture;
    }

    public void Dispose()
    {
        window.Dispose();
        FileQueue.Wait(TimeSpan.FromSeconds(5));
        saves.Delete(recursive: true);
    }

    /// <summary>A picture never reads or changes what a player has saved.</summary>
    void BeginSaves()
    {
        string folder = saves.CreateSubdirectory(Path.GetRandomFileName()).FullName;
        Folders.Data = Path.Combine(folder, "data");
        Folders.Preferences = Path.Combine(folder, "preferences");
        Preferences.Load();
        SavedData.Init(force: true);
    }
}
