namespace Mollips.Showroom;

/// <summary>A room of the house as it looks one day: awake, unpacked and full of creatures.</summary>
static class RoomShowroom
{
    static readonly (string Skin, float Size, string Idle)[] family =
    [
        ("animals/dragon", 1, "idle/bodyRightIdle01"), ("animals/bunny baby", 0.7f, "idle/bodyFrontIdle03"),
        ("birds/owl", 1, "idle/bodyFrontIdle01"), ("animals/cat", 1, "idle/bodyLeftIdle04"),
    ];

    public static void Build(HousePlan.Room room)
    {
        const float Foot = -3.2f;
        float width = room.Right - room.Left, view = MathF.Max(4.5f, width * Screen.Height / Screen.Width / 2);
        Stage.Camera(x: (room.Left + room.Right) / 2, y: Foot + view, size: view);
        RoomShell.Build("house/rooms/" + room.Drawing, room.Left, room.Right);
        RoomShell.BuildPost(room.Left);
        RoomShell.BuildPost(room.Right);
        foreach (HousePlan.Piece piece in HousePlan.Furniture.Where(piece => IsInside(piece.X)))
        {
            piece.Place();
        }

        foreach ((_, string drawing, float x, _) in HousePlan.Doors.Where(door => IsInside(door.X)))
        {
            DrawnPiece.OnFloor("house/furniture/" + drawing, x, 4.9f);
        }

        foreach ((string rug, float x, float z, float size) in HousePlan.Rugs.Where(rug => IsInside(rug.X)))
        {
            RoomShell.LayRug("rug-" + rug, x, z, size: size);
        }

        for (int i = 0; i < family.Length; i++)
        {
            float z = i % 2 == 0 ? -4.6f : -6.2f;
            SceneObject figure = Figure.Stand(family[i].Skin, room.Left + (width * (i + 0.7f) / family.Length), z, family[i].Size);
            figure.Get<SkeletonRenderer>()!.Skeleton.State.Set(0, family[i].Idle, loop: true);
        }

        bool IsInside(float x) => x > room.Left && x < room.Right;
    }
}
