namespace Engine;

/// <summary>Takes pictures of things in the world so that they can be kept. It needs neither window nor graphics card.</summary>
public static class Photo
{
    /// <summary>What is seen now; the picture itself is made in the background.</summary>
    /// <param name="area">What to show, in units.</param>
    /// <param name="width">Of the picture, in pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="things">Sprites and the like, from back to front. Those whose pixels are gone stay out.</param>
    public static Task<Bitmap> Take(Rect area, int width, int height, IEnumerable<Renderer> things)
    {
        DrawList list = new();
        List<(int First, int End, Texture Texture)> parts = [];
        foreach (Renderer thing in things)
        {
            int first = list.Vertices.Length;
            thing.Draw(list);
            if (list.Vertices.Length > first) parts.Add((first, list.Vertices.Length, list.LastTexture!));
        }

        Vertex[] corners = list.Vertices.ToArray();
        return Task.Run(() =>
        {
            PixelReader reader = new();
            List<Patch> patches = [];
            foreach ((int first, int end, Texture texture) in parts)
            {
                if (reader.Read(texture) is not { } pixels) continue;
                for (int i = first; i < end; i += 4) patches.Add(new Patch(corners.AsSpan(i, 4), texture, pixels));
            }

            return Develop(area, width, height, [.. patches]);
        });
    }

    static Bitmap Develop(Rect area, int width, int height, Patch[] patches)
    {
        const float PixelsPerUnit = 100;
        Vector2 pixel = area.Size / new Vector2(width, height);

        // A small picture of something large mixes every pixel from all that it covers.
        int samples = Math.Clamp((int)MathF.Ceiling(pixel.Y * PixelsPerUnit), 1, 8);
        Bitmap picture = new(width, height);
        Parallel.For(0, height, y =>
        {
            Span<uint> row = picture.Pixels.Slice(y * width, width);
            for (int x = 0; x < width; x++)
            {
                Vector4 sum = default;
                for (int i = 0; i < samples * samples; i++)
                {
                    Vector2 step = new Vector2((i % samples) + 0.5f, (i / samples) + 0.5f) / samples;
                    sum += Look(patches, area.Min + ((new Vector2(x, y) + step) * pixel));
                }

                float alpha = sum.W / (samples * samples);
                row[x] = alpha <= 0 ? 0 : Bitmap.Pack((sum * (255 / sum.W)) with { W = alpha * 255 });
            }
        });
        return picture;
    }

    /// <summary>The colour at a point of the world, from 0 to 1 and multiplied by alpha.</summary>
    static Vector4 Look(Patch[] patches, Vector2 point)
    {
        Vector4 colour = default;
        foreach (Patch patch in patches)
        {
            if (patch.At(point) is { W: > 0 } over) colour = over + (colour * (1 - over.W));
        }

        return colour;
    }

    /// <summary>A part of a picture that lies in the world, maybe turned.</summary>
    readonly struct Patch
    {
        readonly uint[] pixels;
        readonly int width, height;
        readonly Matrix3x2 toPicture;
        readonly Vector2 min, max;
        readonly Vector4 tint;

        public Patch(ReadOnlySpan<Vertex> corners, Texture texture, uint[] pixels)
        {
            this.pixels = pixels;
            (width, height) = (texture.Width, texture.Height);
            Vertex corner = corners[0], right = corners[1], up = corners[3];
            Matrix3x2 toWorld = new(right.X - corner.X, right.Y - corner.Y, up.X - corner.X, up.Y - corner.Y, corner.X, corner.Y);
            Vector2 size = new(width, height);
            min = new Vector2(corner.U, corner.V) * size;
            max = new Vector2(right.U, up.V) * size;
            Matrix3x2.Invert(toWorld, out Matrix3x2 toShare);
            toPicture = toShare * Matrix3x2.CreateScale(max - min) * Matrix3x2.CreateTranslation(min);
            tint = Bitmap.Unpack(corner.Colour) / 255;
        }

        /// <summary>Mixed from the four pixels round the point.</summary>
        public Vector4 At(Vector2 point)
        {
            Vector2 place = Vector2.Transform(point, toPicture);
            if (place.X < min.X || place.Y < min.Y || place.X >= max.X || place.Y >= max.Y) return default;
            place -= new Vector2(0.5f);
            int left = (int)MathF.Floor(place.X), low = (int)MathF.Floor(place.Y);
            uint a = Pixel(left, low), b = Pixel(left + 1, low), c = Pixel(left, low + 1), d = Pixel(left + 1, low + 1);
            if ((a | b | c | d) == 0) return default;
            if (a == b && a == c && a == d) return Bitmap.Unpack(a) * tint / 255;
            float x = place.X - left, y = place.Y - low;
            return Vector4.Lerp(
                Vector4.Lerp(Bitmap.Unpack(a), Bitmap.Unpack(b), x), Vector4.Lerp(Bitmap.Unpack(c), Bitmap.Unpack(d), x), y) * tint / 255;
        }

        uint Pixel(int x, int y) => pixels[(Math.Clamp(y, 0, height - 1) * width) + Math.Clamp(x, 0, width - 1)];
    }
}
