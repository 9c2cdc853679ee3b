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
