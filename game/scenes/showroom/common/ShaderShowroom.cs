namespace Mollips.Showroom;

/// <summary>
/// Every way to draw a surface: wall, edge, baseboard and floor take a new look from the point where they are tapped, a light runs
/// over the box, and doors swing.
/// </summary>
static class ShaderShowroom
{
    public static void Build()
    {
        Stage.Camera();
        Surface wall = Surface.Add(HouseShaders.Wall, new Rect(-8, 0.6f, 8, 3.4f), "house/rooms/kitchen/wall", "house/rooms/nursery/wall");
        wall.Look("_RepeatX", 8 / 0.92f, 8 / 1.08f);
        Surface edge = Surface.Add(
            HouseShaders.WallEdge, new Rect(-8, 3.6f, 8, 1.1f), "house/rooms/options/edges/flags", "house/rooms/options/edges/milk");
        edge.Look("_ScaleX", 8.33f, 8.33f);
        Surface board = Surface.Add(
            HouseShaders.Baseboard, new Rect(-8, 0.56f, 8, 1.18f), "house/rooms/options/baseboards/fence", "house/rooms/options/baseboards/low");
        board.Look("_RepeatX", 12.5f, 12.5f);
        board.Look("_Height", 1, 0.39f);
        Surface floor = Surface.Add(HouseShaders.Floor, new Rect(-8, -4.3f, 16, 4.3f), "house/rooms/kitchen/floor", "house/rooms/bathroom/floor");
        floor.Look("_RepeatX", 20 / 2.2f, 20 / 1.6f);
        floor.Look("_RepeatY", 4.6f / 0.8f, 4.6f / 0.58f);
        floor.Look("_Shear", 0, 0.1f);

        SceneObject box = new("box");
        box.Transform.Position = new Vector3(3, -2.2f, -2);
        SpriteRenderer front = box.Add(new SpriteRenderer { Sprite = Resources.Sprite("house/furniture/boxes/box-square")?.Centred });
        box.Add(new Shining(front));
        SceneObject bench = DrawnPiece.At("house/furniture/bench", new Vector3(2.2f, 0.2f, -1));
        if (Resources.Sprite("house/furniture/bench/lid.open") is { } lid)
        {
            bench.Add(new Swinging(AnimatedDoorTemplate.BuildLid(DrawnPiece.Part(bench, lid, index: 2))));
        }

        bench.Child("lid")?.SetActive(false);
        SceneObject cabin = DrawnPiece.At("house/furniture/toilet", new Vector3(5.9f, 0.2f, -1));
        if (cabin.Child("door-closed")?.Get<SpriteRenderer>() is { } door) cabin.Add(new Swinging(AnimatedDoorTemplate.Build(door)));
    }
}
