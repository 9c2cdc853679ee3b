namespace Mollips.DecorateMode;

/// <summary>Builds the walls and floors of the house, each with the buttons by which the player picks it.</summary>
static class SurfaceTemplate
{
    /// <summary>Heights in the house.</summary>
    const float Top = 6.05f, EdgeFoot = 5, BoardFoot = 1.76f, BoardTop = 2.94f;

    /// <summary>Length of the floor along its slope, seen and a little more.</summary>
    const float FloorDepth = 15.35f;

    /// <summary>Degrees from the wall to the floor, which falls towards the viewer.</summary>
    const float Slope = 110;

    /// <summary>How far from the foot of the wall the buttons stand: up the wall, and along the floor.</summary>
    const float WallButton = 2.8f, FloorButton = 11.6f;

    public static void BuildWall(SceneObject room, float width, string look, RoomData? data)
    {
        SceneObject wall = At("wall", RoomShell.WallFoot), board = At("baseboard", BoardFoot), edge = At("edge", EdgeFoot);
        CustomMeshFilter paper = AddQuad(wall, HouseShaders.Wall, RoomShell.Order.Wall, width, Top - RoomShell.WallFoot);
        CustomMeshFilter boards = AddQuad(board, HouseShaders.Baseboard, RoomShell.Order.Baseboard, width, BoardTop - BoardFoot);
        CustomMeshFilter strip = AddQuad(edge, HouseShaders.WallEdge, RoomShell.Order.Edge, width, Top - EdgeFoot);
        wall.Add(new WallDecoratable
        {
            Tag = room.Name + "-wall",
            mainRenderer = paper.meshFilter,
            customMeshFilter = paper,
            roomData = data,
            firstLook = (DecorationWallParameterSO)DecorationOptions.Find(look),
            buttonLocalPositions = PlacesIn(room, width, HousePlan.WallButtons, WallButton),
            baseboardDecoratables =
            [
                board.Add(new BaseboardDecoratable { Tag = room.Name + "-baseboard", mainRenderer = boards.meshFilter }),
            ],
            wallEdgeDecoratables =
            [
                edge.Add(new WallEdgeDecoratable { Tag = room.Name + "-edge", mainRenderer = strip.meshFilter, customMeshFilter = strip }),
            ],
        });

        SceneObject At(string name, float height)
        {
            SceneObject part = new(name, room);
            part.Transform.LocalPosition = new Vector3(0, height, 0);
            return part;
        }
    }

    public static void BuildFloor(SceneObject room, float width, string look, RoomData? data)
    {
        SceneObject floor = new("floor", room);
        floor.Transform.LocalPosition = new Vector3(0, RoomShell.WallFoot, 0);
        floor.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(-Slope));
        CustomMeshFilter ground = AddQuad(floor, HouseShaders.Floor, RoomShell.Order.Floor, width, FloorDepth);
        floor.Add(new FloorDecoratable
        {
            Tag = room.Name + "-floor",
            mainRenderer = ground.meshFilter,
            customMeshFilter = ground,
            roomData = data,
            firstLook = (DecorationFloorParameterSO)DecorationOptions.Find(look),
            buttonLocalPositions = PlacesIn(room, width, HousePlan.FloorButtons, FloorButton),
        });
    }

    static CustomMeshFilter AddQuad(SceneObject surface, Shader shader, RoomShell.Order order, float width, float height)
    {
        Material look = new(shader) { Name = surface.Name };
        MeshRenderer renderer = surface.Add(new MeshRenderer { Material = look, SortingOrder = (int)order });
        return surface.Add(new CustomMeshFilter { place = new Rect(0, 0, width, height), meshFilter = renderer });
    }

    static Vector2[] PlacesIn(SceneObject room, float width, float[] buttons, float height)
    {
        float left = room.Transform.Position.X;
        return [.. buttons.Where(x => x > left && x < left + width).Select(x => new Vector2(x - left, height))];
    }
}
