namespace Mollips.Drawing;

/// <summary>What a brush leaves: a colour, or a pattern on it that runs on over the whole sheet.</summary>
public readonly struct Paint
{
    /// <summary>Width and height of a tile in pixels of the sheet.</summary>
    const int Tile = 96;

    readonly uint[]? tile;
    readonly uint colour;

    /// <param name="pattern">A tile that repeats.</param>
    public Paint(Colour colour, Sprite? pattern = null)
    {
        this.colour = Pack(colour.ToVector());
        if (pattern is null || new PixelReader().Read(pattern.Texture) is not { } pixels) return;
        tile = new uint[Tile * Tile];
        int width = pattern.Texture.Width, times = width / Tile;
        for (int i = 0; i < tile.Length; i++)
        {
            // The drawing has several pixels for one of the sheet's.
            Vector4 sum = default;
            int corner = (i / Tile * times * width) + (i % Tile * times);
            for (int s = 0; s < times * times; s++) sum += Unpack(pixels[corner + (s / times * width) + (s % times)]);
            sum /= times * times;
            tile[i] = Pack(sum + (colour.ToVector() * (1 - sum.W)));
        }
    }

    public uint At(int x, int y) => tile is null ? colour : tile[(y % Tile * Tile) + (x % Tile)];

    static Vector4 Unpack(uint pixel) => new Vector4(pixel & 255, (pixel >> 8) & 255, (pixel >> 16) & 255, pixel >> 24) / 255;

    static uint Pack(Vector4 colour)
    {
        Vector4 bytes = (Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255) + new Vector4(0.5f);
        return (uint)bytes.X | ((uint)bytes.Y << 8) | ((uint)bytes.Z << 16) | 0xFF000000;
    }
}
