using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Reads the pixels of textures, for code that looks at pictures or draws without a graphics card. Each is read once.</summary>
public sealed class PixelReader
{
    readonly Dictionary<Texture, uint[]?> known = [];

    /// <summary>Its full size, multiplied by alpha, red lowest, lowest row first. None where its pixels are gone.</summary>
    public uint[]? Read(Texture texture)
    {
        if (!known.TryGetValue(texture, out uint[]? pixels)) known[texture] = pixels = ReadNew(texture);
        return pixels;
    }

    /// <summary>Makes room: they take megabytes each.</summary>
    public void Forget() => known.Clear();

    static uint[]? ReadNew(Texture texture)
    {
        uint[] pixels = new uint[texture.Width * texture.Height];
        if (texture.Bitmap is { } bitmap)
        {
            bitmap.MultiplyInto(pixels);
            return pixels;
        }

        try
        {
            using Stream levels = texture.Open();
            levels.ReadExactly(MemoryMarshal.AsBytes(pixels.AsSpan()));
            return pixels;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
