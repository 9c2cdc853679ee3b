namespace Engine;

/// <summary>Shows a sprite in the world.</summary>
public sealed class SpriteRenderer : Renderer, IColoured
{
    Sprite? sprite;
    Vector2 corner, right, up;
    Bounds bounds;
    int version = -1;
    Colour colour = Colour.White;
    uint packed = uint.MaxValue;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            sprite = value;
            version = -1;
        }
    }

    public Colour Colour
    {
        get => colour;
        set
        {
            colour = value;
            packed = value.Packed();
        }
    }

    public override Bounds WorldBounds
    {
        get
        {
            Settle();
            return bounds;
        }
    }

    protected internal override void Draw(DrawList list)
    {
        if (sprite is null || packed == 0) return;
        Settle();
        Material material = SharedMaterial;
        uint tint = ReferenceEquals(material, Engine.Material.Standard) ? packed : (colour * material.Colour).Packed();
        list.Quad(sprite, material, corner, right, up, tint);
    }

    void Settle()
    {
        Transform transform = Transform;
        ref readonly Matrix4x4 m = ref transform.LocalToWorld;
        if (transform.Version == version) return;
        version = transform.Version;
        Rect rect = sprite?.Rect ?? default;
        corner = new Vector2((rect.X * m.M11) + (rect.Y * m.M21) + m.M41, (rect.X * m.M12) + (rect.Y * m.M22) + m.M42);
        right = new Vector2(rect.Width * m.M11, rect.Width * m.M12);
        up = new Vector2(rect.Height * m.M21, rect.Height * m.M22);
        Vector2 min = corner + Vector2.Min(Vector2.Zero, right) + Vector2.Min(Vector2.Zero, up);
        Vector2 max = corner + Vector2.Max(Vector2.Zero, right) + Vector2.Max(Vector2.Zero, up);
        bounds = new Bounds(new Vector3(min, m.M43), new Vector3(max, m.M43));
    }
}
