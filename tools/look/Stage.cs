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

    public Stage(int width, int height)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        window = new Window("Look", width, height);
        painter = new Painter(window.Gl);
        Width = width;
        Height = height;
        Screen.Resize(width, height);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>What all pictures take on the graphics card.</summary>
    public long PictureBytes => painter.PictureBytes;

    /// <summary>
    /// Opens a scene as if the game had just begun, for the first time unless something is saved, and shows its first frame.
    /// </summary>
    /// <param name="saved">What a player has saved before.</param>
    public void Open(string scene, IReadOnlyDictionary<string, string>? saved = null)
    {
        FreshGame.Begin();
        foreach ((string key, string value) in saved ?? new Dictionary<string, string>()) SavedData.SetString(key, value);
        SceneLoad? load = Scenes.Load(scene);
        while (load is { IsDone: false })
        {
            World.Step(FrameTime, draw: true);
            if (!load.IsDone) Thread.Sleep(1);
        }
    }

    public void Step() => World.Step(FrameTime, draw: true);

    /// <summary>Plays on by a frame and shows it, as the game does; it is there when this returns.</summary>
    public void Show()
    {
        Step();
        painter.Paint(DrawList.Main, Width, Height);
        window.Show();
        window.Gl.Finish();
    }

    /// <summary>
    /// Lets the software driver forget pictures that are gone: what it draws into while it is still busy with the frame before keeps
    /// its own until the next such moment.
    /// </summary>
    public void ForgetOldPictures()
    {
        for (int i = 0; i < 10; i++)
        {
            painter.Paint(DrawList.Main, Width, Height);
            window.Gl.Flush();
        }

        window.Gl.Finish();
    }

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

    public void Dispose() => window.Dispose();
}
