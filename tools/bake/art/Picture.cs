using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bake;

/// <summary>Drawn pixels, RGBA multiplied by alpha, lowest row first.</summary>
/// <param name="Left">Distance of the left edge from the drawing's point 0,0, in these pixels; the lower edge likewise, up.</param>
/// <param name="Density">How many of these pixels are one of the drawing's.</param>
public sealed record Picture(uint[] Pixels, int Width, int Height, int Left, int Bottom, float Density)
{
    /// <summary>Where something is drawn, roughly and generously, in pixels of the drawing, y up. Empty when nothing is.</summary>
    /// <param name="drawing">Its point 0,0 lies at <see cref="SvgFile.Reach"/>.</param>
    public static SKRectI Find(SKPicture drawing)
    {
        const int coarse = 8, side = SvgFile.Reach / coarse;
        SKRectI found = Trim(Paint(drawing, -side, -side, 2 * side, 2 * side, 1f / coarse), 2 * side, 2 * side);
        if (found.IsEmpty) return found;

        // One coarse pixel more on each side: thin ends may have been too faint to see.
        found.Offset(-side, -side);
        found.Inflate(1, 1);
        return new SKRectI(found.Left * coarse, found.Top * coarse, found.Right * coarse, found.Bottom * coarse);
    }

    /// <summary>Draws all within the extent that <see cref="Find"/> gave, and cuts off what is clear round it.</summary>
    public static Picture Paint(SKPicture drawing, SKRectI extent, float density, int border)
    {
        int left = (int)MathF.Floor(extent.Left * density), bottom = (int)MathF.Floor(extent.Top * density);
        int width = (int)MathF.Ceiling(extent.Width * density) + 1, height = (int)MathF.Ceiling(extent.Height * density) + 1;
        uint[] pixels = Paint(drawing, left, bottom, width, height, density);
        SKRectI exact = Trim(pixels, width, height);
        exact.Inflate(border, border);
        return new Picture(Cut(pixels, width, height, exact), exact.Width, exact.Height, left + exact.Left, bottom + exact.Top, density);
    }

    /// <summary>True when this one, drawn larger, cannot be told from a finer one.</summary>
    public bool LooksLike(Picture finer)
    {
        const float invisible = 2.5f;
        if (Pixels.Length == 0) return false;
        float step = Density / finer.Density;
        for (int y = 0; y < finer.Height; y++)
        {
            float row = ((finer.Bottom + y + 0.5f) * step) - Bottom - 0.5f;
            for (int x = 0; x < finer.Width; x++)
            {
                Vector4 difference = Sample(((finer.Left + x + 0.5f) * step) - Left - 0.5f, row) - Bake.Pixels.Unpack(finer.Pixels[(y * finer.Width) + x]);
                if (Vector4.GreaterThanAny(Vector4.Abs(difference), new Vector4(invisible))) return false;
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
