namespace Tests;

public sealed class Body2DTests : FreshWorld
{
    static readonly List<string> told = [];

    public Body2DTests() => told.Clear();

    [Fact]
    public void Blocks_stand_where_they_are_put_and_rest()
    {
        Floor();
        Body2D[] blocks = Stack(30);
        Wait(seconds: 3);
        Vector2[] places = [.. blocks.Select(block => block.Position)];
        Wait(seconds: 20);
        for (int i = 0; i < blocks.Length; i++)
        {
            Assert.Equal(places[i], blocks[i].Position);
            Assert.True(Vector2.Distance(StackPlace(i), places[i]) < 0.05f, $"{i} has gone from {StackPlace(i)} to {places[i]}");
            Assert.Equal(0, blocks[i].Angle, 0.5f);
        }
    }

    [Fact]
    public void An_arch_leaves_its_opening_free()
    {
        Floor();
        Vector2[] opening = [.. Enumerable.Range(0, 13).Select(i => Around(i / 12f))];
        Body2D arch = Body(new PolygonCollider2D { Points = [new(1.2f, 0), new(1.2f, 1.2f), new(-1.2f, 1.2f), new(-1.2f, 0), .. opening] }, new(0, 0.05f));
        Body2D ball = Body(new CircleCollider2D { Radius = 0.3f }, new(0, 0.3f));
        Wait(seconds: 2);
        Assert.Equal(0, arch.Angle, 0.5f);
        Assert.Equal(0, arch.Position.Y, 0.02f);
        Assert.Equal(0, ball.Position.X, 0.01f);

        static Vector2 Around(float share) => new Vector2(-MathF.Cos(share * MathF.PI), MathF.Sin(share * MathF.PI)) * 0.62f;
    }

    [Fact]
    public void The_same_start_gives_the_same_run()
    {
        Assert.Equal(Run(), Run());

        static List<Vector2> Run()
        {
            World.Reset();
            Floor();
            Body2D[] blocks = Stack(12);
            Body2D ball = Body(new CircleCollider2D { Radius = 0.3f }, new(-5, 4));
            ball.Velocity = new(12, 0);
            Wait(seconds: 4);
            return [ball.Position, .. blocks.Select(block => block.Position)];
        }
    }

    [Fact]
    public void A_held_block_follows_its_goal_pushes_others_and_falls_when_it_is_let_go()
    {
        Floor();
        Body2D held = Body(new BoxCollider2D(), new(0, 2)), other = Body(new BoxCollider2D(), new(3, 0.5f));
        held.IsUpright = true;
        for (int i = 1; i <= 100; i++)
        {
            held.MoveTo(Vector2.Lerp(new(0, 2), new(3, 0.6f), i / 100f));
            World.Step(Time.Step);
        }

        Assert.True(Vector2.Distance(new(3, 0.6f), held.Position) < 0.05f, $"it is at {held.Position}");
        Assert.True(other.Position.X > 3.9f, $"the other one still is at {other.Position}");
        Wait(seconds: 1);
        Assert.Equal(0.5f, held.Position.Y, 0.02f);
    }

    [Fact]
    public void What_code_moves_pushes_and_enters_triggers()
    {
        Floor();
        Body2D ball = Body(new CircleCollider2D { Radius = 0.2f }, new(1, 0.2f));
        Body2D creature = Body(new CircleCollider2D(), new(-1, 0.6f), BodyType.Driven);
        SceneObject gate = new("gate");
        gate.Add(new BoxCollider2D { Centre = new(0, 2.1f), Size = new(0.1f, 4), IsTrigger = true });
        gate.Add<Listener>();
        for (int i = 0; i < 45; i++)
        {
            creature.Transform.Position += new Vector3(0.05f, 0, 0);
            World.Step(1f / 60);
        }

        Assert.True(ball.Position.X > 1.1f, "the ball has not been pushed");
        Assert.Equal(["creature enters"], told.Distinct());
        creature.Owner.SetActive(false);
        Wait(seconds: 0.1f);
        creature.Transform.Position = new(0, 0.6f, 0);
        creature.Owner.SetActive(true);
        Wait(seconds: 0.1f);
        Assert.Equal(["creature enters", "creature enters"], told);
    }

    [Fact]
    public void Joints_keep_their_limits()
    {
        Body2D arm = Body(new BoxCollider2D { Centre = new(1, 0), Size = new(2, 0.2f) }, Vector2.Zero);
        arm.Owner.Add(new HingeJoint2D { Limits = (-30, 60) });
        Body2D lift = Body(new BoxCollider2D(), new(5, 0));
        SliderJoint2D slider = lift.Owner.Add(new SliderJoint2D { Direction = Vector2.UnitY, Limits = (-1, 2) });
        Body2D lamp = Body(new BoxCollider2D(), new(-5, 0));
        lamp.Owner.Add(new SpringJoint2D { OtherAnchor = new(-5, 3), Frequency = 2, Damping = 0.5f });
        Wait(seconds: 3);
        Assert.Equal(-30, arm.Angle, 2f);
        Assert.Equal(Vector2.Zero, arm.Position);
        Assert.Equal(-1, lift.Position.Y, 0.02f);
        Assert.InRange(lamp.Position.Y, -0.2f, 0);

        slider.Speed = 3;
        Wait(seconds: 3);
        Assert.Equal(2, lift.Position.Y, 0.02f);
    }

    [Fact]
    public void A_blow_tells_how_fast_and_how_hard_it_was()
    {
        Floor();
        Body2D ball = Body(new CircleCollider2D { Radius = 0.5f }, new(0, 5.5f));
        ball.Mass = 4;
        ball.Owner.Add<Listener>();
        Wait(seconds: 3);
        string[] hit = Assert.Single(told).Split(' ');
        Assert.Equal("floor", hit[0]);
        Assert.Equal(MathF.Sqrt(2 * 9.81f * 5), float.Parse(hit[1]), 0.3f);
        Assert.Equal(4 * MathF.Sqrt(2 * 9.81f * 5), float.Parse(hit[2]), 2f);
    }

    [Fact]
    public void The_world_hangs_the_right_way_round_again_when_a_scene_has_gone()
    {
        Body2D ball = Body(new CircleCollider2D(), Vector2.Zero);
        Bodies2D.Gravity = new(0, 9.81f);
        Wait(seconds: 1);
        Assert.True(ball.Position.Y > 4);
        ball.Owner.Destroy();
        Wait(seconds: 0.1f);
        Assert.Equal(new Vector2(0, -9.81f), Bodies2D.Gravity);
    }

    [Fact]
    public void Moving_blocks_leave_no_rubbish()
    {
        Floor();
        Body2D[] blocks = Stack(30);
        Wait(seconds: 2);
        List<long> sizes = [];
        for (int i = 0; i < 200; i++)
        {
            blocks[29].MoveTo(new(MathF.Sin(i / 20f) * 2, 4));
            long before = GC.GetAllocatedBytesForCurrentThread();
            World.Step(Time.Step);
            sizes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }

        sizes.Sort();
        Assert.Equal(0, sizes[100]);
    }

    static void Floor() => Body(new BoxCollider2D { Size = new(40, 1) }, new(0, -0.5f), BodyType.Still).Name = "floor";

    static Body2D Body(Collider2D collider, Vector2 place, BodyType type = BodyType.Free)
    {
        SceneObject thing = new(type == BodyType.Driven ? "creature" : "thing");
        thing.Transform.Position = place.At(0);
        thing.Add(collider);
        return thing.Add(new Body2D { Type = type, Friction = 0.6f });
    }

    static Vector2 StackPlace(int index) => new((index % 5 * 1.5f) - 3, 0.5f + (index / 5));

    static Body2D[] Stack(int count) => [.. Enumerable.Range(0, count).Select(i => Body(new BoxCollider2D(), StackPlace(i)))];

    sealed class Listener : Component
    {
        protected override void OnCollisionBegin(Collision2D hit) => told.Add($"{hit.Object.Name} {hit.Speed} {hit.Impulse}");

        protected override void OnTriggerEnter(Collider2D other) => told.Add($"{other.Owner.Name} enters");
    }
}
