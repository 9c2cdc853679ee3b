using Engine;

namespace Mollips.Showroom;

/// <summary>The kitchen with all that stands in it, and somebody running in the wheel.</summary>
static class KitchenShowroom
{
    public static void Build()
    {
        Stage.Camera(x: -27.8f, y: 1.3f);
        RoomShell.Build("house/rooms/kitchen", -36, -18, new Vector2(8.2f, 5.8f));
        RoomShell.BuildPost(-36);
        RoomShell.BuildPost(-18);
        RoomShell.LayRug("rug-teal", -25.9f, -3.8f);
        DrawnPiece.OnFloor("house/furniture/sink", -29.5f, 3.2f);
        DrawnPiece.OnFloor("house/furniture/fridge", -21, 1.6f);
        DrawnPiece.OnFloor("house/furniture/door-constructor", -34.2f, 4.9f);
        DrawnPiece.At("house/furniture/shelf", new Vector3(-26.5f, Floor.HeightAt(4.9f) + 2, 4.9f));
        SceneObject table = DrawnPiece.OnFloor("house/furniture/table", -32.6f, -5.2f);
        Serve("fruit-bowl", table, "food-1");
        Serve("pancakes", table, "food-2");
    }

    static void Serve(string food, SceneObject table, string place)
    {
        Vector2 at = Resources.Drawing("house/furniture/table")?.Mark(place) ?? default;
        SceneObject dish = DrawnPiece.At($"house/food/{food}", default, table);
        dish.Transform.LocalPosition = at.At(-0.01f);
    }
}
