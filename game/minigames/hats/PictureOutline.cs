namespace Mollips.HatDecoration;

/// <summary>Finds what fingers can touch of a picture.</summary>
static class PictureOutline
{
    const int Corners = 40;

    /// <summary>Fainter pixels are air.</summary>
    const uint Solid = 128;

    /// <returns>The last pixel in every direction from the picture's middle, in units round its point 0,0.</returns>
    public static Vector2[] Trace(Sprite sprite, PixelReader reader)
    {
        // Even where the middle itself is air, it belongs to the shape.
        const float Least = 0.1f, Step = 0.01f;
        uint[]? pixels = reader.Read(sprite.Texture);
        Vector2 half = sprite.Size / 2;
        Vector2[] corners = new Vector2[Corners];
        for (int i = 0; i < Corners; i++)
        {
            (float y, float x) = MathF.SinCos(i * MathF.Tau / Corners);
            Vector2 direction = new(x, y);
            float reach = MathF.Min(half.X / MathF.Abs(x), half.Y / MathF.Abs(y));
            while (reach > Least && pixels is not null && !IsSolid(half + (direction * reach))) reach -= Step;
            corners[i] = sprite.Rect.Centre + (direction * MathF.Max(reach, Least));
        }

        return corners;

        bool IsSolid(Vector2 place)
        {
            Vector2 size = new(sprite.Texture.Width, sprite.Texture.Height);
            Vector2 pixel = (sprite.Area.Min + (place / sprite.Size * sprite.Area.Size)) * size;
            int column = Math.Clamp((int)pixel.X, 0, sprite.Texture.Width - 1), row = Math.Clamp((int)pixel.Y, 0, sprite.Texture.Height - 1);
            return pixels[(row * sprite.Texture.Width) + column] >> 24 >= Solid;
        }
    }
}
