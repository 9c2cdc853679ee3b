namespace Tests;

public sealed class WalkTests : FreshWorld
{
    const float Slope = 0.36397022f;

    readonly WalkPath path = new();

    public WalkTests() =>
        new SceneObject("ground").Add(new WalkArea
        {
            Outline = [new(-20, -6), new(20, -6), new(20, 2), new(-20, 2)],
            Holes = [[new(-1, -4), new(1, -4), new(1, 2), new(-1, 2)]],
            Slope = Slope,
        });

    [Fact]
    public void The_nearest_point_counts_height_too_and_lies_on_open_ground()
    {
        Assert.True(Walking.Nearest(At(5, 0), 0.2f, out Vector3 here));
        AssertNear(At(5, 0), here);
        Assert.False(Walking.Nearest(At(5, 0) + Vector3.UnitY, 0.5f, out _));
        Assert.True(Walking.Nearest(At(5, 0) + Vector3.UnitY, 0.95f, out _)); // the slope is nearer than the place below
        Assert.True(Walking.Nearest(At(25, 4), 25, out Vector3 corner));
        AssertNear(At(20, 2), corner);
        Assert.True(Walking.Nearest(At(0.9f, 1.9f), 1, out Vector3 out_));
        AssertNear(At(1, 1.9f), out_);

        Obstacle(new(1.5f, 1.5f), 1); // stands over the hole's edge
        Assert.True(Walking.Nearest(At(0.9f, 0.6f), 2, out Vector3 notch));
        AssertNear(At(1, 0.5f), notch);
    }

    [Fact]
    public void A_path_bends_round_what_stands_there_and_says_when_the_target_is_cut_off()
    {
        WalkAgent cat = Agent(At(-3, 0));
        Assert.True(cat.ComputePath(At(3, 0), path));
        Assert.Equal((PathState.Complete, 4), (path.State, path.Count));
        AssertNear(At(-1, -4), path[1]);
        AssertNear(At(1, -4), path[2]);
        Assert.True(cat.Take(path));
        Assert.Equal((2 * Vector3.Distance(At(-3, 0), At(-1, -4))) + 2, cat.RemainingDistance, 0.05f);

        WalkObstacle gate = Obstacle(new(0, -5), 3);
        Assert.True(cat.ComputePath(At(3, 0), path));
        Assert.Equal(PathState.Partial, path.State);
        Wait(seconds: 0.1f);
        Assert.Equal(PathState.Partial, cat.PathState);
        gate.Enabled = false;
        Assert.True(cat.ComputePath(At(3, 0), path));
        Assert.Equal(PathState.Complete, path.State);

        Assert.False(cat.ComputePath(At(3, 30), path));
        Assert.Equal(PathState.Invalid, path.State);
        Assert.False(cat.Take(path));
    }

    [Fact]
    public void An_agent_walks_its_way_on_the_floor_and_stops_at_the_end()
    {
        WalkAgent cat = Agent(At(-3, 0));
        cat.Speed = 2;
        cat.ComputePath(At(3, 1), path);
        cat.Take(path);
        float before = cat.RemainingDistance;
        Wait(seconds: 1);
        Assert.InRange(before - cat.RemainingDistance, 1.5f, 2.01f);
        Assert.Equal(2, cat.Velocity.Length(), 0.01f);
        for (int second = 0; second < 8; second++)
        {
            if (second < 3) cat.Transform.Position -= new Vector3(0, 0, 0.01f); // the game nudges it while it walks
            Wait(seconds: 1);
            Vector3 place = cat.Transform.Position;
            Assert.Equal(place.Z * Slope, place.Y, 1e-4f);
        }

        Assert.InRange(cat.RemainingDistance, 0, cat.StoppingDistance);
        Assert.Equal(Vector3.Zero, cat.Velocity);
        AssertNear(At(3, 1), cat.Transform.Position, 0.1f);
        cat.ResetPath();
        Assert.Equal(0, cat.RemainingDistance);
    }

    [Fact]
    public void Pushed_beside_a_way_that_just_passes_a_corner_it_goes_round_and_arrives()
    {
        WalkAgent cat = Agent(At(-3, -4.2f));
        cat.ComputePath(At(3, -3.95f), path);
        Assert.Equal(2, path.Count);
        cat.Take(path);
        cat.Transform.Position = At(-2.9f, -3.8f);
        Wait(seconds: 4);
        AssertNear(At(3, -3.95f), cat.Transform.Position, 0.1f);
    }

    [Theory]
    [InlineData(-1, -1)]
    [InlineData(1, -1)]
    [InlineData(0, -4)]
    public void Whoever_touches_a_wall_finds_the_way_round_it(float x, float z)
    {
        WalkAgent cat = Agent(At(x, z));
        foreach (float side in (float[])[-3, 3])
        {
            Assert.True(cat.ComputePath(At(side, 0), path));
            Assert.Equal(PathState.Complete, path.State);
        }
    }

    [Fact]
    public void Right_beside_a_corner_it_first_goes_past_it()
    {
        new SceneObject("sofa").Add(new WalkObstacle { Outline = [new(4, -3), new(12, -3), new(12, -1), new(4, -1)] });
        WalkAgent cat = Agent(At(3.99f, -1.08f));
        cat.ComputePath(At(12.5f, -1.2f), path);
        cat.Take(path);
        Wait(seconds: 3.5f);
        AssertNear(At(12.5f, -1.2f), cat.Transform.Position, 0.1f);
    }

    [Fact]
    public void Switched_off_it_leaves_the_transform_alone_and_switched_on_it_goes_on_from_there()
    {
        WalkAgent cat = Agent(At(5, 0));
        cat.Enabled = false;
        cat.Transform.Position = new(0.5f, 3, 0);
        Wait(seconds: 0.5f);
        Assert.Equal(new Vector3(0.5f, 3, 0), cat.Transform.Position);
        Assert.False(cat.IsOnArea || cat.Warp(At(5, 0)));

        cat.Enabled = true; // inside the hole: it walks out
        cat.ComputePath(At(5, -1), path);
        Assert.True(cat.IsOnArea && cat.Take(path));
        Wait(seconds: 4);
        AssertNear(At(5, -1), cat.Transform.Position, 0.1f);
        Assert.True(cat.Warp(At(-6, 0.5f)));
        AssertNear(At(-6, 0.5f), cat.Transform.Position);
    }

    [Fact]
    public void Six_who_cross_each_others_ways_step_aside_and_all_arrive()
    {
        Vector2[] from = [new(3, -3), new(17, -3), new(3, -1), new(17, -1), new(10, -5.5f), new(10, 1.5f)];
        Vector2[] to = [from[1], from[0], from[3], from[2], from[5], from[4]];
        WalkAgent[] cats = new WalkAgent[6];
        for (int i = 0; i < 6; i++)
        {
            cats[i] = Agent(At(from[i].X, from[i].Y));
            cats[i].AvoidancePriority = 50 + i;
            cats[i].ComputePath(At(to[i].X, to[i].Y), path);
            cats[i].Take(path);
        }

        float closest = float.PositiveInfinity;
        for (int frame = 0; frame < 300; frame++)
        {
            World.Step(1f / 30);
            foreach (WalkAgent one in cats)
            {
                foreach (WalkAgent other in cats)
                {
                    if (one != other) closest = MathF.Min(closest, Vector3.Distance(one.Transform.Position, other.Transform.Position));
                }
            }
        }

        Assert.All(cats, cat => Assert.InRange(cat.RemainingDistance, 0, cat.StoppingDistance));
        Assert.InRange(closest, 0.6f, 3);
    }

    static Vector3 At(float x, float z) => new(x, z * Slope, z);

    static void AssertNear(Vector3 expected, Vector3 actual, float within = 0.03f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} instead of {expected}");

    static WalkAgent Agent(Vector3 at)
    {
        SceneObject cat = new("cat");
        cat.Transform.Position = at;
        return cat.Add<WalkAgent>();
    }

    static WalkObstacle Obstacle(Vector2 at, float half)
    {
        SceneObject obstacle = new("obstacle");
        obstacle.Transform.Position = At(at.X, at.Y);
        return obstacle.Add(new WalkObstacle { Outline = [new(-half, -half), new(half, -half), new(half, half), new(-half, half)] });
    }
}
