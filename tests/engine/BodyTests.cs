namespace Tests;

public sealed class BodyTests : FreshWorld
{
    const int Creatures = 7;
    const float Slope = 0.36397022f;

    static readonly List<string> told = [];

    public BodyTests() => told.Clear();

    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(true, 0, 0)]
    [InlineData(false, 4, 10)]
    [InlineData(true, -9, -10)]
    [InlineData(true, 0, -60)]
    public void A_body_comes_to_rest_on_the_tilted_floor_and_never_sinks(bool isBox, float sideways, float upwards)
    {
        House();
        Collider shape = isBox ? new BoxCollider { Size = new(0.4f, 0.4f, 0.2f) } : new SphereCollider { Radius = 0.2f };
        Body body = Drop(shape, new(0, 2, -1));
        body.Velocity = new(sideways, upwards, 0);
        for (int i = 0; i < 150; i++)
        {
            World.Step(Time.Step);
            Assert.True(shape.WorldBounds.Max.Y > (body.Transform.Position.Z * Slope) + 0.2f, $"it has sunk at {body.Transform.Position}");
        }

        Vector3 rest = body.Transform.Position;
        Assert.Equal(Vector3.Zero, body.Velocity);
        Wait(seconds: 5);
        Assert.Equal(rest, body.Transform.Position);
        Assert.InRange(rest.Y - (rest.Z * Slope), 0.19f, 0.3f);
        Assert.Equal("floor begins", Assert.Single(told, line => line.EndsWith("begins")));
        Assert.Equal("floor stays", told[^1]);
    }

    [Fact]
    public void A_fall_can_be_foretold_step_by_step()
    {
        Body body = Drop(new SphereCollider(), new(0, 30, 0));
        body.Drag = 0.5f;
        body.IsKinematic = true;
        body.Velocity = new(3, 4, 0);
        Wait(seconds: 1);
        Assert.Equal(new Vector3(0, 30, 0), body.Transform.Position);

        body.IsKinematic = false;
        Vector3 position = body.Transform.Position, velocity = body.Velocity;
        for (int i = 0; i < 50; i++)
        {
            World.Step(Time.Step);
            velocity += Bodies.Gravity * Time.Step;
            velocity *= 1 - (0.5f * Time.Step);
            position += velocity * Time.Step;
        }

        Assert.True(Vector3.Distance(position, body.Transform.Position) < 1e-3f);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(48)]
    public void A_fall_looks_even_at_any_frame_rate(int frameRate)
    {
        new SceneObject("camera").Add(new Camera { Size = 50 }).Transform.Position = new Vector3(0, 0, -10);
        Body body = Drop(new SphereCollider(), new(0, 30, 0));
        Texture page = new(Texture.PageSize, Texture.PageSize) { Page = 0 };
        body.Owner.Add(new SpriteRenderer { Sprite = new Sprite("ball", page, new Rect(0, 0, 1, 1), new Rect(0, 0, 1, 1)) });
        float before = 30, speed = 0;
        for (int frame = 0; frame < 60; frame++)
        {
            World.Step(1f / frameRate, draw: true);
            float height = DrawList.Main.Vertices[0].Y, next = (before - height) * frameRate;
            Assert.InRange(next - speed, 0, 0.4f);
            (before, speed) = (height, next);
        }

        Assert.True(body.Transform.Position.Y < before);
    }

    [Fact]
    public void Ignored_pairs_and_layers_other_bodies_and_triggers_let_it_pass()
    {
        foreach (string name in (string[])["lamp", "cat", "area", "shelf"])
        {
            SceneObject thing = new(name) { Layer = name == "cat" ? Creatures : Layers.Default };
            thing.Transform.Position = new(0, 2, 0);
            BoxCollider box = thing.Add(new BoxCollider { Size = new(4, 0.2f, 4), IsTrigger = name == "area" });
            if (name == "lamp") thing.Add<Body>().IsKinematic = true;
            if (name == "shelf") thing.Tag = "CollisionIgnore";
        }

        House();
        Bodies.IgnoreLayers(Creatures, Creatures);
        Body body = Drop(new SphereCollider(), new(0, 4, 0));
        body.Owner.Layer = Creatures;
        Wait(seconds: 0.7f);
        Assert.Equal(Bodies.Gravity.Y * 0.7f, body.Velocity.Y, 0.1f); // the shelf has not slowed it
        Wait(seconds: 3);
        Assert.Equal(["shelf begins", "floor begins"], told.Where(line => line.EndsWith("begins")));
    }

    [Fact]
    public void A_trigger_notices_who_comes_whoever_moved()
    {
        SceneObject area = new("area");
        area.Add(new BoxCollider { IsTrigger = true });
        area.Add<Teller>();
        SceneObject food = new("food");
        food.Add(new SphereCollider { Radius = 0.1f });
        food.Transform.Position = new(3, 0, 0);
        World.Step(Time.Step);
        Assert.Empty(told);
        area.Transform.Position = new(3, 0, 0);
        World.Step(Time.Step);
        World.Step(Time.Step);
        food.Transform.Position = Vector3.Zero;
        World.Step(Time.Step);
        area.Transform.Position = Vector3.Zero;
        World.Step(Time.Step);
        Assert.Equal(["food enters", "food is in", "food enters"], told);
    }

    static void House()
    {
        SceneObject floor = new("floor") { Tag = "Floor", Layer = Layers.Background };
        floor.Add(new MeshCollider()).SetMesh(
            [new(-30, -8 * Slope, -8), new(30, -8 * Slope, -8), new(30, 5 * Slope, 5), new(-30, 5 * Slope, 5)], [0, 1, 2, 0, 2, 3]);
    }

    static Body Drop(Collider shape, Vector3 from)
    {
        SceneObject thing = new("thing");
        thing.Transform.Position = from;
        thing.Add(shape);
        thing.Add<Teller>();
        return thing.Add<Body>();
    }

    /// <summary>Writes down what it is told, and passes what is marked for it.</summary>
    sealed class Teller : Component
    {
        protected override void OnCollisionBegin(Collision hit)
        {
            told.Add($"{hit.Object.Name} begins");
            if (hit.Tag == "CollisionIgnore") Bodies.Ignore(Get<Collider>()!, hit.Collider);
        }

        protected override void OnCollisionStay(Collision hit) => told.Add($"{hit.Object.Name} stays");

        protected override void OnTriggerEnter(Collider other) => told.Add($"{other.Name} enters");

        protected override void OnTriggerStay(Collider other) => told.Add($"{other.Name} is in");
    }
}
