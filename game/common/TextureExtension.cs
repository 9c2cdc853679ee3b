namespace Mollips;

/// <summary>Resizes pictures and fills areas of them with colour.</summary>
public static class TextureExtension
{
    /// <summary>A pixel's place.</summary>
    public readonly record struct Point(short x, short y)
    {
        public Point(int x, int y)
            : this((short)x, (short)y) { }
    }

    public static Bitmap ScaleTexture(Bitmap source, int targetWidth, int targetHeight)
    {
        Bitmap target = new(targetWidth, targetHeight);
        float stepX = 1f / targetWidth, stepY = 1f / targetHeight;
        for (int y = 0; y < targetHeight; y++)
        {
            for (int x = 0; x < targetWidth; x++) target[x, y] = source.Sample(stepX * x, stepY * y);
        }

        return target;
    }

    /// <summary>Colours all pixels that hang together with this one and look like it.</summary>
    public static void FloodFillArea(Bitmap aTex, int aX, int aY, Colour aFillColor)
    {
        uint reference = aTex.Pixels[(aY * aTex.Width) + aX];
        bool IsAlike(uint pixel) => pixel == reference;
        Fill(aTex, aX, aY, aFillColor, IsAlike, IsAlike);
    }

    /// <summary>Colours everything round this pixel up to a border of one colour.</summary>
    public static void FloodFillBorder(Bitmap aTex, int aX, int aY, Colour aFillColor, Colour aBorderColor)
    {
        uint border = PixelOf(aBorderColor);
        bool IsInside(uint pixel) => pixel != border;
        Fill(aTex, aX, aY, aFillColor, IsInside, IsInside);
    }

    /// <summary>Colours the bright area round this pixel.</summary>
    /// <param name="greyScale">The darkest grey that still belongs to it, 0 to 1.</param>
    /// <param name="points">Lower left and upper right corner of what was filled; (10000, 10000) and (-10000, -10000) for nothing.</param>
    /// <returns>White for each pixel that was filled, clear for the others.</returns>
    public static Colour[] FloodFillBorderGrayScale(
        Bitmap aTex, int aX, int aY, Colour aFillColor, float greyScale, out Point[] points)
    {
        Colour[] mask = new Colour[aTex.Width * aTex.Height];
        Point min = new(10000, 10000), max = new(-10000, -10000);
        Fill(aTex, aX, aY, aFillColor, pixel => GreyOf(pixel) >= greyScale, pixel => GreyOf(pixel) > greyScale, (x, y) =>
        {
            min = new Point(Math.Min(min.x, x), Math.Min(min.y, y));
            max = new Point(Math.Max(max.x, x), Math.Max(max.y, y));
            mask[(y * aTex.Width) + x] = Colour.White;
        });
        points = [min, max];
        return mask;
    }

    /// <summary>Goes along each row as far as it is open, and on into the rows above and below where it spreads.</summary>
    static void Fill(
        Bitmap picture, int startX, int startY, Colour colour, Func<uint, bool> isOpen, Func<uint, bool> spreads,
        Action<int, int>? filled = null)
    {
        int width = picture.Width, height = picture.Height;
        uint fill = PixelOf(colour);
        uint[] pixels = picture.Pixels.ToArray();
        bool[] visited = new bool[pixels.Length];
        Queue<Point> queue = new([new Point(startX, startY)]);
        while (queue.TryDequeue(out Point from))
        {
            if (!Visit(from.x, from.y)) continue;
            for (int x = from.x + 1; x < width && Visit(x, from.y); x++) { }
            for (int x = from.x - 1; x >= 0 && Visit(x, from.y); x--) { }
        }

        pixels.CopyTo(picture.Pixels);

        bool Visit(int x, int y)
        {
            int i = (y * width) + x;
            if (visited[i] || !isOpen(pixels[i])) return false;
            visited[i] = true;
            pixels[i] = fill;
            filled?.Invoke(x, y);
            if (y + 1 < height && !visited[i + width] && spreads(pixels[i + width])) queue.Enqueue(new Point(x, y + 1));
            if (y > 0 && !visited[i - width] && spreads(pixels[i - width])) queue.Enqueue(new Point(x, y - 1));
            return true;
        }
    }

    /// <summary>A colour as pictures hold it.</summary>
    static uint PixelOf(Colour colour)
    {
        Bitmap one = new(1, 1) { [0, 0] = colour };
        return one.Pixels[0];
    }

    static float GreyOf(uint pixel) =>
        ((0.299f * (pixel & 255)) + (0.587f * ((pixel >> 8) & 255)) + (0.114f * ((pixel >> 16) & 255))) / 255;
}
