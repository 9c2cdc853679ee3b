using Mollips.DecorateMode;

namespace Mollips;

/// <summary>Builds the shell of a room from its drawing: tiled wall and floor, window, and the light that falls in.</summary>
public static class RoomShell
{
    /// <summary>The ceiling's height; room drawings hang from it.</summary>
    public const float Top = 5.8f;

    /// <summary>Where the floor meets the wall.</summary>
    internal const float WallFoot = 1.8f;

    const float WallDepth = 5, FloorFront = -2.82f, SlabFoot = -3.2f;

    /// <summary>
    /// All this comes again every 24 units: twice the width of the lawn's pattern. It stands where the pattern leaves room, so that no
    /// flower looks out from under it.
    /// </summary>
    static readonly (string Thing, float X, float Y)[] inTheGarden =
        [("bush", 6.05f, -7.15f), ("toadstools", 12.65f, -9.65f), ("pond", 17.8f, -8.2f), ("toadstools", 22.6f, -7.3f)];

    /// <summary>What lies on the floor but under all that stands on it: drawn in this order, far below order 0.</summary>
    internal enum Order
    {
        Wall = -100,
        Baseboard,
        Edge,
        Floor,
        Garden,
        Slab,
        Window,
        Sill,
        Rug,
        Light,
        Post,
    }

    /// <param name="data">The player can decorate it once it is open; none in a showroom.</param>
    public static SceneObject Build(string drawing, float left, float right, RoomData? data = null)
    {
        string name = drawing[(drawing.LastIndexOf('/') + 1)..];
        SceneObject room = new(name);
        room.Transform.Position = new Vector3(left, 0, WallDepth);
        if (Resources.Drawing(drawing) is not { } art) return room;
        float width = right - left;
        HousePlan.Room look = Array.Find(HousePlan.Rooms, room => room.Drawing == name);
        SurfaceTemplate.BuildWall(room, width, look.Wall, data);
        SurfaceTemplate.BuildFloor(room, width, look.Floor, data);
        Tile(new("slab", room), art, Order.Slab, SlabFoot, FloorFront + 0.02f, width);
        AddGarden(room, width);
        SceneObject hangings = new("hangings", room);
        hangings.Add<HangingsFitter>();
        Hangings.Add(hangings, width, height: 0, (int)Order.Baseboard);
        foreach (Sprite sprite in art.Shown.Where(sprite => !sprite.Texture.Repeats && room.Child(sprite.Name) is null))
        {
            SceneObject part = new(sprite.Name, room);
            part.Transform.LocalPosition = new Vector3(0, Top, 0);
            part.Add(new SpriteRenderer { Sprite = sprite, SortingOrder = (int)(sprite.Name == "light" ? Order.Light : Order.Window) });
            if (sprite.Name is "light" or "window-glow") data?.sunlight.Add(part);
        }

        return room;
    }

    /// <summary>The cream post on the wall and the sill on the floor that part two rooms.</summary>
    public static void BuildPost(float x, SceneObject? parent = null)
    {
        const float Height = 4;
        SceneObject post = new("post", parent);
        post.Transform.Position = new Vector3(x, Top, WallDepth);
        foreach (Sprite sprite in Resources.Drawing("house/rooms/posts")?.Shown ?? [])
        {
            SceneObject part = new(sprite.Name, post);
            part.Add(new SpriteRenderer { Sprite = sprite, SortingOrder = (int)(sprite.Name == "sill" ? Order.Sill : Order.Post) });
            if (sprite.Name == "post") part.Add(new ViewFitter { From = -Height, To = 0 });
        }
    }

    public static void LayRug(string name, float x, float z, SceneObject? parent = null, float size = 1)
    {
        SceneObject rug = new(name, parent);
        rug.Transform.Position = new Vector3(x, Floor.HeightAt(z), z);
        rug.Transform.LocalScale = new Vector3(size);
        rug.Add(new SpriteRenderer { Sprite = Resources.Sprite("house/furniture/rugs/" + name), SortingOrder = (int)Order.Rug });
    }

    /// <summary>The garden before the house, which only windows show that are higher than planned.</summary>
    static void AddGarden(SceneObject room, float width)
    {
        const float Foot = -5.7f, Strip = 5.15f, Repeat = 24;
        const int Strips = 6;
        if (Resources.Drawing("house/rooms/garden") is not { } garden) return;
        Tile(new("meadow", room), garden, Order.Garden, Foot, SlabFoot, width);
        Tile(new("lawn", room), garden, Order.Garden, Foot - (Strips * Strip), Foot, width, Strips);
        float left = room.Transform.Position.X;
        foreach ((string thing, float x, float y) in inTheGarden)
        {
            for (float at = x + (MathF.Ceiling((left - x) / Repeat) * Repeat); at < left + width; at += Repeat)
            {
                SceneObject part = new(thing, room);
                part.Transform.LocalPosition = new Vector3(at - left, y, 0);
                part.Add(new SpriteRenderer { Sprite = garden.Sprite(thing), SortingOrder = (int)Order.Slab });
            }
        }
    }

    /// <summary>Covers a band of the room with the part of the drawing that has the object's name. Tiles go on from room to room.</summary>
    /// <param name="rows">How often the tile lies there one above the other.</param>
    static void Tile(SceneObject part, Artwork art, Order order, float bottom, float top, float width, int rows = 1)
    {
        if (art.Sprite(part.Name) is not { } tile) return;
        Rect place = new(0, bottom, width, top - bottom);
        if (!tile.Texture.Repeats)
        {
            SceneObject picture = new(part.Name, part);
            picture.Transform.LocalPosition = place.Centre.At(0);
            picture.Transform.LocalScale = (place.Size / tile.Size).At(1);
            picture.Add(new SpriteRenderer { Sprite = tile.Centred, SortingOrder = (int)order });
            return;
        }

        // What is there once from top to bottom leaves out its outermost pixels: there the two ends would shine through each other.
        float end = rows == 1 ? 0.01f / tile.Size.Y : 0;
        Material material = new(Shader.Standard) { Name = part.Name };
        material.SetTexture("_MainTex", tile.Texture);
        Vector2 repeats = new(width / tile.Size.X, rows - (2 * end)), start = new(part.Transform.Position.X / tile.Size.X, end);
        material.SetTiling("_MainTex", repeats, start);
        part.Add(new MeshRenderer { Mesh = Mesh.Rectangle(place), SharedMaterial = material, SortingOrder = (int)order });
    }
}
