namespace Mollips.Showroom;

/// <summary>The kitchen with all that stands in it, and somebody running in the wheel.</summary>
static class KitchenShowroom
{
    public static void Build()
    {
        Stage.Camera(x: -28, y: 1.3f);
        RoomShell.Build("house/rooms/kitchen", -36, -18, new Vector2(8.2f, 5.8f));
        DrawnPiece.OnFloor("house/furniture/sink", -29.5f, 3.2f);
        DrawnPiece.OnFloor("house/furniture/fridge", -21, 1.6f);
        DrawnPiece.OnFloor("house/furniture/door-constructor", -34.2f, 4.9f);
        DrawnPiece.At("house/shelf", new Vector3(-26.5f, 3.8f, 4.9f));
        DrawnPiece.OnFloor("house/table", -32.6f, -5.2f);
    }
}
