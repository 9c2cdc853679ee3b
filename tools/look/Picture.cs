using SDL;
using static SDL.SDL3;

namespace Look;

/// <summary>Pixels of red, green, blue and alpha, the highest row first.</summary>
sealed class Picture(int width, int height)
{
    public uint[] Pixels { get; } = new uint[width * height];

    public int Width => width;

    public int Height => height;

    public bool IsOneColour => !Pixels.AsSpan().ContainsAnyExcept(Pixels[0]);

    public void CopyTo(Picture other, int left)
    {
        for (int y = 0; y < height; y++) Pixels.AsSpan(y * width, width).CopyTo(other.Pixels.AsSpan((y * other.Width) + left));
    }

    public unsafe void Save(string path)
    {
        fixed (uint* pixels = Pixels)
        {
            SDL_Surface* surface = SDL_CreateSurfaceFrom(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888, (nint)pixels, width * 4);
            bool saved = SDL_SavePNG(surface, path);
            SDL_DestroySurface(surface);
            if (!saved) throw new IOException($"{path} cannot be written: {SDL_GetError()}");
        }
    }
}
