namespace Mollips;

/// <summary>Builds what the house stands on: areas, floor, walls, and rooms as the game sees them.</summary>
public static class HouseGround
{
    /// <summary>Half the height of the house where nothing shows more.</summary>
    public const float HalfHeight = 4.6f;

    /// <summary>The middle of every view, and the depth of the walls.</summary>
    const float Middle = 1.3f, Wall = 5;

    /// <summary>An upright area from one x to another. It takes no taps and no drops.</summary>
    public static PolygonCollider2D Area(string name, float left, float right)
    {
        SceneObject area = new(name) { Layer = Layers.IgnoreRaycast };
        const float Bottom = Middle - HalfHeight, Top = Middle + HalfHeight;
        return area.Add(new PolygonCollider2D
        {
            Points = [new(left, Bottom), new(left, Top), new(right, Top), new(right, Bottom)],
            IsTrigger = true,
        });
    }

    public static RoomData Room(RoomUnlockScriptableObject data, float left, float right) =>
        Area(data.roomKey, left, right).Owner.Add(new RoomData { roomUnlockData = data });

    /// <summary>What falls lands on it, and creatures walk where nothing stands.</summary>
    public static void Build(float left, float right)
    {
        const float Beyond = 10, Front = -11, Back = 8, Glass = -8.3f;
        SceneObject floor = new("floor") { Tag = "Floor", Layer = Layers.Background };
        floor.Add(new MeshCollider()).SetMesh(
            [At(left - Beyond, Front), At(right + Beyond, Front), At(right + Beyond, Back), At(left - Beyond, Back)], [0, 1, 2, 0, 2, 3]);
        AddWall("wall", Layers.Background, At(left - Beyond, Wall), At(right + Beyond, Wall));

        // Nothing rolls out of the picture; fingers and eyes pass through.
        AddWall("front", Layers.IgnoreRaycast, At(left, Glass), At(right, Glass));
        AddWall("left end", Layers.IgnoreRaycast, At(left, Glass), At(left, Wall));
        AddWall("right end", Layers.IgnoreRaycast, At(right, Glass), At(right, Wall));

        const float Edge = 1, WalkFront = -7.6f, WalkBack = 4;
        new SceneObject("ground").Add(new WalkArea
        {
            Outline = [new(left + Edge, WalkFront), new(right - Edge, WalkFront), new(right - Edge, WalkBack), new(left + Edge, WalkBack)],
            Slope = Floor.Slope,
        });
    }

    static void AddWall(string name, int layer, Vector3 from, Vector3 to)
    {
        Vector3 up = new(0, 9, 0);
        new SceneObject(name) { Layer = layer }.Add(new MeshCollider()).SetMesh([from, to, to + up, from + up], [0, 1, 2, 0, 2, 3]);
    }

    static Vector3 At(float x, float z) => new(x, Floor.HeightAt(z), z);
}
