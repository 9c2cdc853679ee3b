namespace Engine;

/// <summary>Quads that are worked out once and drawn often: in their owner's units, and where they stand in the world.</summary>
sealed class Shape
{
    Vertex[] local = [], placed = [];
    int count;
    int version = -1;
    Texture? texture;

    public void Clear()
    {
        count = 0;
        texture = null;
        version = -1;
    }

    public void Add(Sprite sprite, Rect at, uint colour) => Add(sprite, at, new Rect(0, 0, 1, 1), colour);

    /// <param name="part">What of the sprite shows, in shares of it.</param>
    public void Add(Sprite sprite, Rect at, Rect part, uint colour)
    {
        MakeRoom(sprite);
        Rect area = sprite.Area;
        float left = area.X + (area.Width * part.X), right = left + (area.Width * part.Width);
        float low = area.Y + (area.Height * part.Y), high = low + (area.Height * part.Height);
        local[count++] = new Vertex(at.X, at.Y, left, low, colour, sprite.Texture.Page);
        local[count++] = new Vertex(at.Max.X, at.Y, right, low, colour, sprite.Texture.Page);
        local[count++] = new Vertex(at.Max.X, at.Max.Y, right, high, colour, sprite.Texture.Page);
        local[count++] = new Vertex(at.X, at.Max.Y, left, high, colour, sprite.Texture.Page);
    }

    /// <summary>
    /// A sprite of any size whose edges keep their form; only what is between stretches, or shows less of its middle where there is
    /// less room: squeezed, it would blur.
    /// </summary>
    /// <param name="drawn">The size at which it was drawn.</param>
    /// <param name="edge">What of that keeps its form on each side.</param>
    public void AddSliced(Sprite sprite, Rect at, Vector2 drawn, float edge, uint colour)
    {
        Vector2 cut = Vector2.Min(new Vector2(edge), drawn / 2), corner = Vector2.Min(cut, at.Size / 2);
        Vector2 share = cut / drawn, middle = Vector2.Min(drawn - (2 * cut), at.Size - (2 * corner)) / drawn, skipped = (Vector2.One - middle) / 2;
        ReadOnlySpan<float> x = [at.X, at.X + corner.X, at.Max.X - corner.X, at.Max.X];
        ReadOnlySpan<float> y = [at.Y, at.Y + corner.Y, at.Max.Y - corner.Y, at.Max.Y];
        ReadOnlySpan<Vector2> from = [Vector2.Zero, skipped, Vector2.One - share], size = [share, middle, share];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                Add(
                    sprite,
                    Rect.Between(new Vector2(x[column], y[row]), new Vector2(x[column + 1], y[row + 1])),
                    new Rect(from[column].X, from[row].Y, size[column].X, size[row].Y),
                    colour);
            }
        }
    }

    /// <summary>A triangle of a sprite that lies in <paramref name="at"/>; its corners are given in shares of both.</summary>
    public void Add(Sprite sprite, Rect at, Vector2 first, Vector2 second, Vector2 third, uint colour)
    {
        MakeRoom(sprite);
        Rect area = sprite.Area;
        int page = sprite.Texture.Page;
        Corner(first);
        Corner(second);
        Corner(third);
        Corner(third);

        void Corner(Vector2 share)
        {
            Vector2 place = at.Min + (at.Size * share), source = area.Min + (area.Size * share);
            local[count++] = new Vertex(place.X, place.Y, source.X, source.Y, colour, page);
        }
    }

    /// <summary>A line that looks all along as the sprite does in its middle, from below to above.</summary>
    public void AddLine(Sprite sprite, Vector2 from, Vector2 to, float width, uint colour)
    {
        if (from == to) return;
        MakeRoom(sprite);
        Vector2 along = Vector2.Normalize(to - from) * (width / 2), up = new(-along.Y, along.X);
        float middle = sprite.Area.Centre.X;

        // Where two lines meet at an angle their ends overlap.
        from -= along / 2;
        to += along / 2;
        Corner(from - up, sprite.Area.Y);
        Corner(to - up, sprite.Area.Y);
        Corner(to + up, sprite.Area.Max.Y);
        Corner(from + up, sprite.Area.Max.Y);

        void Corner(Vector2 place, float height) =>
            local[count++] = new Vertex(place.X, place.Y, middle, height, colour, sprite.Texture.Page);
    }

    public void Draw(DrawList list, Transform transform, Material material)
    {
        if (texture is null) return;
        ref readonly Matrix4x4 m = ref transform.LocalToWorld;
        if (transform.Version != version)
        {
            version = transform.Version;
            for (int i = 0; i < count; i++)
            {
                ref readonly Vertex v = ref local[i];
                placed[i] = v with { X = (v.X * m.M11) + (v.Y * m.M21) + m.M41, Y = (v.X * m.M12) + (v.Y * m.M22) + m.M42 };
            }
        }

        placed.AsSpan(0, count).CopyTo(list.Quads(count / 4, texture, material));
    }

    void MakeRoom(Sprite sprite)
    {
        texture = sprite.Texture;
        if (count + 4 <= local.Length) return;
        Array.Resize(ref local, Math.Max(4, local.Length * 2));
        Array.Resize(ref placed, local.Length);
    }
}
