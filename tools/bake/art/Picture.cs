using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bake;

/// <summary>Drawn pixels, RGBA multiplied by alpha, lowest row first.</summary>
/// <param name="Left">From the drawing's point 0,0 to the left edge, in these pixels; <c>Bottom</c> to the lower edge, up.</param>
/// <param name="Density">How many of these pixels are one of the drawing's.</param>
public sealed record Picture(uint[] Pixels, int Width, int Height, int Left, int Bottom, float Density)
{
    /// <summary>A window of 2560 x 1440 shows 1.6.</summary>
    public const float FullDensity = 2;

    /// <summary>In pixels. What is larger is painted more coarsely, unless it repeats.</summary>
    const int LargestSide = 2032;

    /// <summary>Clear pixels that belong to a sprite, so that its edges stay smooth when it turns.</summary>
    const int Border = 2;

    /// <summary>Paints all that is there with as many pixels as it needs. None when nothing is.</summary>
    /// <param name="drawing">Its point 0,0 lies at <see cref="SvgFile.Reach"/>.</param>
    public static Picture? Paint(SKPicture drawing, float density, Edge edge)
    {
        SKRectI extent = Find(drawing);
        if (extent.IsEmpty) return null;
        int border = edge == Edge.Clear ? Border : 0;
        Picture picture = Paint(drawing, extent, density, border);

        // With half a pixel at their end tiles would show a seam.
        float excess = edge == Edge.Repeats ? 0 : Math.Max(picture.Width, picture.Height) / (float)LargestSide;
        if (excess > 1) picture = Paint(drawing, extent, density / excess * 0.99f, border);

        // Soft light and shadows look the same with far fewer.
        while (picture.Density > 0.1f)
        {
            Picture coarser = Paint(drawing, extent, picture.Density / 2, border);
            if (!coarser.LooksLike(picture)) break;
            picture = coarser;
        }

        return picture;
    }

    /// <summary>Where something is drawn, roughly and generously, in the drawing's pixels, y up. Empty when nothing is.</summary>
    static SKRectI Find(SKPicture drawing)
    {
        const int Coarse = 8, Side = SvgFile.Reach / Coarse;
        SKRectI found = Trim(Paint(drawing, -Side, -Side, 2 * Side, 2 * Side, 1f / Coarse), 2 * Side, 2 * Side);
        if (found.IsEmpty) return found;

        // One coarse pixel more on each side: thin ends may have been too faint to see.
        found.Offset(-Side, -Side);
        found.Inflate(1, 1);
        return new SKRectI(found.Left * Coarse, found.Top * Coarse, found.Right * Coarse, found.Bottom * Coarse);
    }

    /// <summary>Paints what lies within the extent, and cuts off what is clear round it.</summary>
    static Picture Paint(SKPicture drawing, SKRectI extent, float density, int border)
    {
        int left = (int)MathF.Floor(extent.Left * density), bottom = (int)MathF.Floor(extent.Top * density);
        int width = (int)MathF.Ceiling(extent.Width * density) + 1, height = (int)MathF.Ceiling(extent.Height * density) + 1;
        uint[] pixels = Paint(drawing, left, bottom, width, height, density);
        SKRectI exact = Trim(pixels, width, height);
        exact.Inflate(border, border);
        pixels = Cut(pixels, width, height, exact);
        return new Picture(pixels, exact.Width, exact.Height, left + exact.Left, bottom + exact.Top, density);
    }

    /// <summary>True when this one, drawn larger, cannot be told from a finer one.</summary>
    bool LooksLike(Picture finer)
    {
        const float Invisible = 2.5f;
        if (Pixels.Length == 0) return false;
        float step = Density / finer.Density;
        for (int y = 0; y < finer.Height; y++)
        {
            float row = ((finer.Bottom + y + 0.5f) * step) - Bottom - 0.5f;
            for (int x = 0; x < finer.Width; x++)
            {
                float column = ((finer.Left + x + 0.5f) * step) - Left - 0.5f;
                Vector4 difference = Vector4.Abs(Sample(column, row) - finer.At(x, y));
                if (Vector4.GreaterThanAny(difference, new Vector4(Invisible))) return false;
            }
        }

        return true;
    }

    /// <summary>Between pixels, as the graphics card mixes them.</summary>
    Vector4 Sample(float x, float y)
    {
        int left = (int)MathF.Floor(x), bottom = (int)MathF.Floor(y);
        return Vector4.Lerp(
            Vector4.Lerp(At(left, bottom), At(left + 1, bottom), x - left),
            Vector4.Lerp(At(left, bottom + 1), At(left + 1, bottom + 1), x - left),
            y - bottom);
    }

    Vector4 At(int x, int y) => Bake.Pixels.Unpack(Pixels[(Math.Clamp(y, 0, Height - 1) * Width) + Math.Clamp(x, 0, Width - 1)]);

    static uint[] Paint(SKPicture drawing, int left, int bottom, int width, int height, float density)
    {
        uint[] pixels = new uint[width * height];
        GCHandle pinned = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            SKImageInfo info = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using SKSurface surface = SKSurface.Create(info, pinned.AddrOfPinnedObject(), width * 4);
            SKCanvas canvas = surface.Canvas;
            canvas.Translate(-left, -bottom);
            canvas.Scale(density, -density);
            canvas.Translate(-SvgFile.Reach, -SvgFile.Reach);
            canvas.DrawPicture(drawing);
            surface.Flush();
        }
        finally
        {
            pinned.Free();
        }

        return pixels;
    }

    /// <summary>The smallest part that holds everything visible.</summary>
    static SKRectI Trim(uint[] pixels, int width, int height)
    {
        int left = width, right = 0, bottom = -1, top = 0;
        for (int y = 0; y < height; y++)
        {
            ReadOnlySpan<uint> row = pixels.AsSpan(y * width, width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            if (bottom < 0) bottom = y;
            top = y + 1;
        }

        return bottom < 0 ? SKRectI.Empty : new SKRectI(left, bottom, right, top);
    }

    /// <summary>A part, which may reach beyond the edges: there it is clear.</summary>
    static uint[] Cut(uint[] pixels, int width, int height, SKRectI part)
    {
        uint[] cut = new uint[part.Width * part.Height];
        int left = Math.Max(part.Left, 0), right = Math.Min(part.Right, width);
        for (int y = Math.Max(part.Top, 0); y < Math.Min(part.Bottom, height); y++)
        {
            pixels.AsSpan((y * width) + left, right - left).CopyTo(cut.AsSpan(((y - part.Top) * part.Width) + left - part.Left));
        }

        return cut;
    }
}
