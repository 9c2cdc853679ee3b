namespace Tests;

public sealed class BoneToolsTests : FreshWorld
{
    readonly SkeletonRenderer cat = new("creature", "animals/cat");
    readonly SceneObject held;

    public BoneToolsTests()
    {
        SceneObject creature = new("cat");
        creature.Transform.Position = new Vector3(3, 1, 5);
        creature.Transform.LocalScale = new Vector3(0.147f);
        creature.Add(cat);
        held = new SceneObject("held");
    }

    [Fact]
    public void What_a_mirrored_creature_holds_is_on_its_other_side_but_not_mirrored()
    {
        held.Add(new BoneFollower { Skeleton = cat, Bone = "paw-r" });
        cat.Skeleton.State.Set(0, "interactions/bodyRightPoke01", loop: false);
        Wait(0.6f);
        (Vector3 right, float angle) = (held.Transform.Position, held.Transform.LocalAngle);
        Assert.Equal(cat.BonePosition("paw-r").X, right.X, 0.0001f);
        Assert.Equal(5, right.Z);

        cat.Skeleton.State.Set(0, "interactions/bodyLeftPoke01", loop: false).MixDuration = 0;
        Wait(0.6f);
        Assert.Equal(3 - (right.X - 3), held.Transform.Position.X, 0.0001f);
        Assert.Equal(right.Y, held.Transform.Position.Y, 0.0001f);
        Assert.Equal(360, angle + held.Transform.LocalAngle, 0.01f);
        Assert.Equal(Vector3.One, held.Transform.LocalScale);
    }

    [Fact]
    public void Eyes_turn_a_little_towards_what_they_look_at_and_come_back()
    {
        BoneLink eyes = held.Add(new BoneLink { Skeleton = cat, Bone = "look", Share = 0.02f, Reach = 5 });
        Wait(0.1f);
        Vector2 rest = cat.BonePosition("look").XY();
        Assert.Equal(rest, held.Transform.Position.XY());

        eyes.Mode = BoneLink.Direction.Override;
        held.Transform.Position = new Vector3(30, rest.Y, 0);
        Wait(0.1f);
        Vector2 looking = cat.BonePosition("look").XY();
        Assert.Equal(5 * 0.0682f * 0.147f, looking.X - rest.X, 0.0001f);
        Assert.Equal(rest.Y, looking.Y, 0.0001f);

        eyes.Mode = BoneLink.Direction.Follow;
        Wait(1);
        Assert.Equal(rest, cat.BonePosition("look").XY());
    }

    [Fact]
    public void A_creature_that_is_destroyed_by_its_own_step_tells_nothing_more()
    {
        int steps = 0;
        cat.Skeleton.State.Set(0, "movement/bodyRightRun01", loop: true).TimeScale = 20;
        cat.Skeleton.State.EventReached += (_, _) =>
        {
            steps++;
            cat.Owner.DestroyNow();
        };
        Wait(1);
        Assert.Equal(1, steps);
    }

    [Theory]
    [InlineData("movement/bodyRightWalk01", 3)]
    [InlineData("movement/bodyLeftWalk01", -3)]
    [InlineData("movement/bodyRightRun01", 7)]
    public void Feet_on_the_floor_do_not_slide(string animation, float speed)
    {
        int foot = cat.Skeleton.Data.FindBone("foot-l"), standing = 0;
        cat.Skeleton.State.Set(0, animation, loop: true);
        Vector2 before = new(0, 9);
        for (int frame = 0; frame < 120; frame++)
        {
            cat.Transform.Position += new Vector3(speed / 60, 0, 0);
            World.Step(1f / 60);
            Vector2 sole = Vector2.Transform(new Vector2(0, -34), cat.Skeleton.Place(foot) * cat.ToWorld()) - new Vector2(0, 1);
            if (before.Y < 0.01f && sole.Y < 0.01f)
            {
                standing++;
                Assert.InRange(sole.X - before.X, -0.012f, 0.012f);
            }

            before = sole;
        }

        Assert.True(standing >= 8, $"stood for {standing} frames");
    }
}
