using Mollips;

namespace Tests;

public sealed class ViewTests : FreshWorld
{
    readonly Camera camera;

    public ViewTests()
    {
        Screen.Resize(1920, 1080);
        camera = new SceneObject("camera").Add(new Camera { Size = 5 });
        camera.Transform.Position = new Vector3(1, 2, -10);
    }

    [Fact]
    public void The_edges_of_the_view_follow_the_camera()
    {
        Assert.Equal(new Vector2(8.888889f, 5), camera.Extents(), Vectors.Near);
        Assert.Equal(new Vector2(-7.888889f, -3), camera.BoundsMin(), Vectors.Near);
        Assert.Equal(new Vector2(9.888889f, 7), camera.BoundsMax(), Vectors.Near);
        camera.IsOrthographic = false;
        Assert.Equal(Vector2.Zero, camera.Extents());
    }

    [Theory]
    [InlineData(100, 100, 17.777779f)]
    [InlineData(3000, 10, 53.333336f)]
    public void A_background_covers_the_whole_view(int width, int height, float expected)
    {
        BackgroundResize background = new SceneObject("meadow").Add(
            new BackgroundResize { tex = new Texture(width, height), gameCam = camera });
        World.Step(1f / 30);
        Assert.Equal(new Vector3(expected, 10, 1), background.Transform.LocalScale, Vectors.Near);
    }

    [Fact]
    public void Far_layers_stay_behind_when_the_camera_moves()
    {
        Parallax hills = new SceneObject("hills").Add(new Parallax { cam = camera, parallaxStrength = 0.5f });
        hills.Transform.Position = new Vector3(0, 0, 7);
        World.Step(1f / 30);
        camera.Transform.Position = new Vector3(10, 4, -10);
        World.Step(1f / 30);
        Assert.Equal(new Vector3(5, 2, 7), hills.Transform.Position);
    }

    [Fact]
    public void What_takes_itself_away_does_so_in_the_next_frame_at_the_earliest()
    {
        int calls = 0;
        SceneObject puff = new("puff");
        puff.Add<DestroySelf>().Init(0, () => calls++);
        Assert.Equal(0, calls);
        Wait(0.1f);
        Assert.Equal(1, calls);
        Assert.True(puff == null);
    }
}
