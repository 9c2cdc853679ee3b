namespace Tests;

public sealed class DoorTests : FreshWorld
{
    /// <summary>A door of 2 by 4 units with its hinge at one side, at half its width.</summary>
    [Theory]
    [InlineData(1, 1, 0)]
    [InlineData(-1, -1, 0)]
    [InlineData(1, 1, 0.3f)]
    public void The_free_edge_of_a_door_lies_where_its_parameters_say(int pivot, float hinge, float taper)
    {
        Material material = new(Shader.HorizontalDoor);
        material.SetFloat("_Scale", 0.5f);
        material.SetFloat("_Shear", 0.1f);
        material.SetFloat("_YShear", taper);
        material.SetFloat("_XOffset", 1);
        material.SetInt("_PivotX", pivot);
        Vertex[] corners = Draw(material);

        // Two units from the hinge, the edge has come to one; it is lifted by 0.2 and shorter by the taper.
        float edge = hinge - pivot;
        float half = 2 * (1 - (2 * taper));
        Assert.Contains(corners, corner => IsAt(corner, edge, 0.2f + half));
        Assert.Contains(corners, corner => IsAt(corner, edge, 0.2f - half));
        Assert.Contains(corners, corner => IsAt(corner, hinge, 2));
        Assert.Equal(taper == 0 ? 4 : 48, corners.Length);
    }

    [Fact]
    public void A_lid_folds_towards_the_height_of_its_object()
    {
        Material material = new(Shader.VerticalDoor);
        material.SetFloat("_Scale", 0.25f);
        material.SetFloat("_Shear", -0.5f);
        Vertex[] corners = Draw(material);
        Assert.Contains(corners, corner => IsAt(corner, 1 - 1, 0.5f));
        Assert.Contains(corners, corner => IsAt(corner, 1 + 1, -0.5f));
    }

    static bool IsAt(Vertex corner, float x, float y) => MathF.Abs(corner.X - x) < 0.001f && MathF.Abs(corner.Y - y) < 0.001f;

    static Vertex[] Draw(Material material)
    {
        new SceneObject("camera") { Transform = { Position = new Vector3(0, 0, -10) } }.Add(new Camera());
        Sprite door = new("door", new Texture(200, 400));
        new SceneObject("door").Add(new SpriteRenderer { Sprite = door, SharedMaterial = material });
        World.Step(0.01f, draw: true);
        return DrawList.Main.Vertices.ToArray();
    }
}
