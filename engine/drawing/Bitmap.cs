using System.Runtime.InteropServices;
using StbImageSharp;

namespace Engine;

/// <summary>Pixels that code can read and write, as plain colours, lowest row first. To be seen they become a texture.</summary>
public sealed class Bitmap(int width, int height)
{
    readonly uint[] pixels = new uint[width * height];

    public int Width => width;

    public int Height => height;

    /// <summary>Row by row, a byte for each part of the colour, red lowest. Not multiplied by alpha.</summary>
    public Span<uint> Pixels => pixels;

    public Span<uint> Row(int y) => pixels.AsSpan(y * width, width);

    public Colour this[int x, int y]
    {
        get => new(Unpack(pixels[(y * width) + x]) / 255);
        set => pixels[(y * width) + x] = Pack(value.ToVector() * 255);
    }

    /// <summary>Reads a PNG file's bytes; damaged ones give none.</summary>
    public static Bitmap? FromPng(byte[] file)
    {
        ImageResult image;
        try
        {
            image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        }
        catch (Exception fault)
        {
            Log.Warning($"A picture cannot be read: {fault.Message}");
            return null;
        }

        Bitmap bitmap = new(image.Width, image.Height);
        ReadOnlySpan<uint> highestFirst = MemoryMarshal.Cast<byte, uint>(image.Data);
        for (int y = 0; y < image.Height; y++) highestFirst.Slice(y * image.Width, image.Width).CopyTo(bitmap.Row(image.Height - 1 - y));
        return bitmap;
    }

    /// <summary>A copy of what a sprite shows, or none where its pixels were dropped.</summary>
    public static Bitmap? Of(Sprite sprite)
    {
        Texture texture = sprite.Texture;
        if (new PixelReader().Read(texture) is not { } source) return null;
        Rect area = sprite.Area;
        int left = (int)MathF.Round(area.X * texture.Width), bottom = (int)MathF.Round(area.Y * texture.Height);
        Bitmap bitmap = new((int)MathF.Round(area.Width * texture.Width), (int)MathF.Round(area.Height * texture.Height));
        for (int y = 0; y < bitmap.Height; y++)
        {
            for (int x = 0; x < bitmap.Width; x++)
            {
                Vector4 colour = Unpack(source[((bottom + y) * texture.Width) + left + x]);
                float alpha = colour.W;
                bitmap.pixels[(y * bitmap.Width) + x] = alpha == 0 ? 0 : Pack((colour * (255 / alpha)) with { W = alpha });
            }
        }

        return bitmap;
    }

    public byte[] ToPng() => PngFile.Write(this);

    /// <summary>The colour at a place from 0 to 1, mixed from the four pixels round it; beyond the edges they go on.</summary>
    public Colour Sample(float u, float v)
    {
        float x = (u * width) - 0.5f, y = (v * height) - 0.5f;
        int left = (int)MathF.Floor(x), bottom = (int)MathF.Floor(y);
        return Colour.Mix(
            Colour.Mix(Near(left, bottom), Near(left + 1, bottom), x - left),
            Colour.Mix(Near(left, bottom + 1), Near(left + 1, bottom + 1), x - left),
            y - bottom);
    }

    /// <summary>Shows the pixels as they are now. Later changes show after another call with the same texture.</summary>
    public Texture Show(Texture? texture = null)
    {
        texture ??= new Texture(width, height) { Bitmap = this };
        byte[] levels = new byte[pixels.Length * 4];
        MultiplyInto(MemoryMarshal.Cast<byte, uint>(levels.AsSpan()));
        texture.Levels = levels;
        return texture;
    }

    /// <summary>Writes the pixels as textures hold them: multiplied by alpha.</summary>
    internal void MultiplyInto(Span<uint> target)
    {
        const uint Opaque = 0xFF000000;
        for (int i = 0; i < pixels.Length; i++)
        {
            uint pixel = pixels[i];
            if (pixel < Opaque)
            {
                Vector4 colour = Unpack(pixel);
                pixel = Pack((colour * (colour.W / 255)) with { W = colour.W });
            }

            target[i] = pixel;
        }
    }

    Colour Near(int x, int y) => this[Math.Clamp(x, 0, width - 1), Math.Clamp(y, 0, height - 1)];

    /// <summary>Red, green, blue and alpha from 0 to 255.</summary>
    internal static Vector4 Unpack(uint pixel) => new(pixel & 255, (pixel >> 8) & 255, (pixel >> 16) & 255, pixel >> 24);

    internal static uint Pack(Vector4 colour)
    {
        Vector4 rounded = Vector4.Clamp(colour, Vector4.Zero, new Vector4(255)) + new Vector4(0.5f);
        return (uint)rounded.X | ((uint)rounded.Y << 8) | ((uint)rounded.Z << 16) | ((uint)rounded.W << 24);
    }
}
