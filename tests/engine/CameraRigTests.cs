namespace Tests;

public sealed class CameraRigTests : FreshWorld
{
    readonly Camera camera;
    readonly CameraBrain brain;

    public CameraRigTests()
    {
        SceneObject main = new("main camera");
        camera = main.Add(new Camera());
        brain = main.Add(new CameraBrain());
    }

    [Fact]
    public void The_camera_activated_last_is_live_at_once_and_gives_its_view()
    {
        VirtualCamera first = Add(), second = Add(active: false);
        second.Transform.Position = new Vector3(7, 1, -10);
        second.Size = 3;
        second.Far = 20;
        Wait(0.1f);
        Assert.Equal(first, brain.Live);
        second.Owner.SetActive(true);
        Assert.Equal(second, brain.Live);

        // Active for a moment only: no trace.
        first.Owner.SetActive(false);
        first.Owner.SetActive(true);
        first.Owner.SetActive(false);
        Assert.Equal(second, brain.Live);
        World.Step(0.01f);
        Assert.Equal((new Vector3(7, 1, -10), 3f, 20f), (camera.Transform.Position, camera.Size, camera.Far));
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(0.5f, 1)]
    [InlineData(1, 0)]
    public void A_target_is_followed_only_out_of_the_dead_zone(float zone, float expected)
    {
        // The view is 16 wide, so half of it leaves 4 to either side.
        VirtualCamera follow = Add(new Framing { DeadZoneWidth = zone, DeadZoneHeight = zone });
        follow.Size = 4.5f;
        follow.Follow = new SceneObject("target").Transform;
        follow.Follow.Position = new Vector3(5, 0, 3);
        Wait(0.1f);
        Assert.Equal(new Vector3(expected, 0, -10), camera.Transform.Position);
    }

    [Fact]
    public void A_group_is_shown_whole_within_the_limits_and_without_its_dead()
    {
        TargetGroup group = new SceneObject("group").Add(new TargetGroup());
        VirtualCamera together = Add(new Framing { MaximumSize = 6 });
        together.Follow = group.Transform;
        Transform[] cats = [new SceneObject("left").Transform, new SceneObject("right").Transform, new SceneObject("gone").Transform];
        foreach (Transform cat in cats) group.Add(cat);
        cats[0].Position = new Vector3(-3, 0, 0);
        cats[1].Position = new Vector3(9, 0, 0);
        cats[2].Position = new Vector3(100, 0, 0);
        Wait(0.1f);
        Assert.Equal(6, camera.Size);
        cats[2].Owner.DestroyNow();
        Wait(0.1f);
        Assert.Equal(14 / Screen.Aspect / 2, camera.Size, 0.001f);
        Assert.Equal(3, camera.Transform.Position.X, 0.001f);
        Assert.Equal([cats[0], cats[1]], group.List());
    }

    [Theory]
    [InlineData(50, 12)]
    [InlineData(-50, -12)]
    [InlineData(3, 3)]
    public void The_view_stays_inside_its_area_and_is_centred_where_that_is_smaller(float asked, float x)
    {
        PolygonCollider2D area = new SceneObject("area").Add(new PolygonCollider2D());
        area.Points = [new(-20, 1), new(20, 1), new(20, 7), new(-20, 7)];
        VirtualCamera confined = Add(confiner: new Confiner { Area = area });
        confined.Transform.Position = new Vector3(asked, 0, -10);
        Wait(0.1f);
        Assert.Equal(new Vector3(x, 4, -10), camera.Transform.Position);
        Assert.Equal(new Vector3(x, 4, -10), confined.Transform.Position);
    }

    [Fact]
    public void A_shake_leaves_the_area_but_not_the_virtual_camera()
    {
        VirtualCamera shaken = Add(noise: new CameraNoise { Amplitude = 1, Frequency = 5 });
        float most = 0;
        for (int i = 0; i < 30; i++)
        {
            World.Step(1f / 30);
            most = MathF.Max(most, MathF.Abs(camera.Transform.Position.X));
            Assert.Equal(0, shaken.Transform.Position.X);
        }

        Assert.InRange(most, 0.3f, 1);
    }

    [Fact]
    public void A_blend_goes_softly_from_the_former_view_and_by_hand_only_when_asked()
    {
        brain.BlendSeconds = 1;
        Add();
        Wait(0.1f);
        Add().Transform.Position = new Vector3(10, 0, -10);
        Wait(0.5f);
        Assert.InRange(camera.Transform.Position.X, 2, 8);
        Wait(1);
        Assert.Equal(10, camera.Transform.Position.X);

        brain.IsManual = true;
        brain.Live!.Transform.Position = new Vector3(5, 0, -10);
        Wait(1);
        Assert.Equal(10, camera.Transform.Position.X);
        brain.Refresh();
        Assert.Equal(5, camera.Transform.Position.X);
    }

    static VirtualCamera Add(Framing? framing = null, Confiner? confiner = null, CameraNoise? noise = null, bool active = true)
    {
        SceneObject holder = new("virtual camera", active: active);
        holder.Transform.Position = new Vector3(0, 0, -10);
        return holder.Add(new VirtualCamera { Framing = framing, Confiner = confiner, Noise = noise });
    }
}
