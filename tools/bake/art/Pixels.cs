using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Bake;

/// <summary>Writes textures as the graphics card takes them, packed.</summary>
public static class Pixels
{
    /// <summary>The full size, then each half down to one pixel.</summary>
    public static void Write(string path, uint[] pixels, int width, int height)
    {
        using ZLibStream file = new(File.Create(path), CompressionLevel.Optimal);
        while (true)
        {
            file.Write(MemoryMarshal.AsBytes(pixels.AsSpan()));
            if (width == 1 && height == 1) return;
            int halfWidth = Math.Max(width / 2, 1), halfHeight = Math.Max(height / 2, 1);
            pixels = Shrink(pixels, width, height, halfWidth, halfHeight);
            (width, height) = (halfWidth, halfHeight);
        }
    }

    /// <summary>Every new pixel is the mean of the area it covers; odd sizes share the pixels between.</summary>
    public static uint[] Shrink(uint[] pixels, int width, int height, int newWidth, int newHeight)
    {
        uint[] shrunk = new uint[newWidth * newHeight];
        float stepX = width / (float)newWidth, stepY = height / (float)newHeight;
        for (int y = 0; y < newHeight; y++)
        {
            float bottom = y * stepY, top = bottom + stepY;
            for (int x = 0; x < newWidth; x++)
            {
                float left = x * stepX, right = left + stepX;
                Vector4 sum = Vector4.Zero;
                for (int row = (int)bottom; row < top && row < height; row++)
                {
                    float share = Math.Min(row + 1, top) - Math.Max(row, bottom);
                    for (int column = (int)left; column < right && column < width; column++)
                    {
                        float part = share * (Math.Min(column + 1, right) - Math.Max(column, left));
                        sum += Unpack(pixels[(row * width) + column]) * part;
                    }
                }

                shrunk[(y * newWidth) + x] = Pack(sum / (stepX * stepY));
            }
        }

        return shrunk;
    }

    public static Vector4 Unpack(uint pixel) => new(pixel & 255, (pixel >> 8) & 255, (pixel >> 16) & 255, pixel >> 24);

    static uint Pack(Vector4 pixel) =>
        (uint)(pixel.X + 0.5f) | ((uint)(pixel.Y + 0.5f) << 8) | ((uint)(pixel.Z + 0.5f) << 16) | ((uint)(pixel.W + 0.5f) << 24);
}
