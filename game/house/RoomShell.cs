using Engine;

namespace Mollips;

/// <summary>Builds the shell of a room from its drawing: tiled wall and floor, window, and the light that falls in.</summary>
public static class RoomShell
{
    /// <summary>The ceiling's height; room drawings hang from it.</summary>
    public const float Top = 5.8f;

    const float WallFoot = 1.8f, WallDepth = 5, FloorFront = -2.82f, SlabFoot = -3.2f;

    /// <summary>What lies on the floor but under all that stands on it: drawn in this order, far below order 0.</summary>
    enum Order
    {
        Wall = -100,
        Baseboard,
        Edge,
        Window,
        Floor,
        FloorTone,
        Slab,
        Sill,
        Rug,
        Light,
        Post,
    }

    /// <param name="floorRepeats">How often the floor's tile fits into the room.</param>
    public static SceneObject Build(string drawing, float left, float right, Vector2 floorRepeats, SceneObject? parent = null)
    {
        SceneObject room = new(drawing[(drawing.LastIndexOf('/') + 1)..], parent);
        room.Transform.Position = new Vector3(left, 0, WallDepth);
        if (Resources.Drawing(drawing) is not { } art) return room;
        float width = right - left;
        Tile(room, art, "wall", Order.Wall, WallFoot, Top, width, Vector2.Zero);
        Tile(room, art, "baseboard", Order.Baseboard, WallFoot - 0.04f, WallFoot + 1.14f, width, Vector2.Zero);
        Tile(room, art, "edge", Order.Edge, Top - 0.34f, Top, width, Vector2.Zero);
        Tile(room, art, "floor", Order.Floor, FloorFront, WallFoot, width, floorRepeats);
        Tile(room, art, "floor-tone", Order.FloorTone, FloorFront - 0.04f, WallFoot, width, Vector2.One);
        Tile(room, art, "slab", Order.Slab, SlabFoot, FloorFront + 0.02f, width, Vector2.Zero);
        foreach (Sprite sprite in art.Shown.Where(sprite => !sprite.Texture.Repeats))
        {
            SceneObject part = new(sprite.Name, room);
            part.Transform.LocalPosition = new Vector3(0, Top, 0);
            part.Add(new SpriteRenderer { Sprite = sprite, SortingOrder = (int)(sprite.Name == "light" ? Order.Light : Order.Window) });
        }

        return room;
    }

    /// <summary>The cream post on the wall and the sill on the floor that part two rooms.</summary>
    public static void BuildPost(float x, SceneObject? parent = null)
    {
        SceneObject post = new("post", parent);
        post.Transform.Position = new Vector3(x, Top, WallDepth);
        foreach (Sprite sprite in Resources.Drawing("house/rooms/posts")?.Shown ?? [])
        {
            new SceneObject(sprite.Name, post)
                .Add(new SpriteRenderer { Sprite = sprite, SortingOrder = (int)(sprite.Name == "sill" ? Order.Sill : Order.Post) });
        }
    }

    public static void LayRug(string name, float x, float z, SceneObject? parent = null)
    {
        SceneObject rug = new(name, parent);
        rug.Transform.Position = new Vector3(x, Floor.HeightAt(z), z);
        rug.Add(new SpriteRenderer { Sprite = Resources.Sprite("house/furniture/rugs/" + name), SortingOrder = (int)Order.Rug });
    }

    /// <param name="repeats">How often the tile fits in; 0 = as often as at its own size.</param>
    static void Tile(SceneObject room, Drawing art, string name, Order order, float bottom, float top, float width, Vector2 repeats)
    {
        if (art.Sprite(name) is not { } tile) return;
        Rect place = new(0, bottom, width, top - bottom);
        if (!tile.Texture.Repeats)
        {
            Stretch(new SceneObject(name, room), tile, place, order);
            return;
        }

        if (repeats == Vector2.Zero) repeats = new Vector2(width / tile.Size.X, 1);
        Material material = new(Shader.Standard) { Name = name };
        material.SetTexture("_MainTex", tile.Texture);
        material.SetTiling("_MainTex", repeats);
        new SceneObject(name, room).Add(new MeshRenderer
        {
            Mesh = Mesh.Rectangle(place),
            SharedMaterial = material,
            SortingOrder = (int)order,
        });
    }

    static void Stretch(SceneObject part, Sprite sprite, Rect place, Order order)
    {
        part.Transform.LocalPosition = place.Centre.At(0);
        part.Transform.LocalScale = (place.Size / sprite.Size).At(1);
        part.Add(new SpriteRenderer { Sprite = sprite.Centred, SortingOrder = (int)order });
    }
}
