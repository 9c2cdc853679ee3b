namespace Mollips.Showroom;

/// <summary>A furnished room whose floor carries what falls and walks.</summary>
static class Room
{
    /// <summary>The middle of the floor that the camera shows.</summary>
    public const float HalfWidth = 7.3f, Front = -7, Back = 3;

    public static void Build()
    {
        Stage.Camera(y: 1.3f);
        RoomShell.Build("house/rooms/living-room", -10, 10);
        RoomShell.LayRug("rug-lilac", 0.5f, -3.8f);
        SceneObject floor = new("floor") { Tag = "Floor", Layer = Layers.Background };
        floor.Add(new MeshCollider()).SetMesh([At(-20, -11), At(20, -11), At(20, 8), At(-20, 8)], [0, 1, 2, 0, 2, 3]);
    }

    /// <summary>A place on the floor.</summary>
    public static Vector3 At(float x, float z) => new(x, Floor.HeightAt(z), z);
}
