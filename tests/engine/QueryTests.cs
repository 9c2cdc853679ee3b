namespace Tests;

public sealed class QueryTests : FreshWorld
{
    const int All = ~0, Creatures = 7;

    static readonly Vector3 down = -Vector3.UnitY, back = Vector3.UnitZ;

    [Theory]
    [InlineData(0, 10, 0, 8.5f)] // the top of the turned and stretched box
    [InlineData(2.9f, 10, 0, 8.5f)]
    [InlineData(3.1f, 10, 0, -1)] // past its side
    [InlineData(0, 1, 0, -1)] // from inside
    [InlineData(8, 10, 0, 9.5f)] // the ball
    [InlineData(8, 0, 0, -1)]
    [InlineData(-8, 10, 2, 9.27206f)] // the floor that rises to the back
    [InlineData(-8, 0.5f, 2, -1)] // below it, looking down
    public void A_ray_down_meets_the_first_face(float x, float y, float z, float distance)
    {
        BoxCollider box = Put(new BoxCollider { Centre = new(0.5f, 0, 0), Size = new(2, 1, 3) }, Vector3.Zero);
        box.Transform.LocalAngle = 90;
        box.Transform.LocalScale = new(1, 6, 1); // its own y is the world's x now
        Put(new SphereCollider(), new(8, 0, 0));
        Floor(-8);
        Assert.Equal(distance >= 0, Query.Ray(new(x, y, z), down, float.PositiveInfinity, All, triggers: true, out Hit hit));
        if (distance >= 0) Assert.Equal(distance, hit.Distance, 1e-4f);
    }

    [Fact]
    public void Several_hits_come_nearest_first_and_full_room_keeps_the_nearest()
    {
        SceneObject cat = new("cat") { Layer = Creatures };
        cat.Add<Body>().IsKinematic = true;
        new SceneObject("nose", cat).Add(new SphereCollider { IsTrigger = true });
        cat.Transform.Position = new(0, 0, 3);
        foreach (int z in (int[])[9, 6, 12]) Put(new BoxCollider(), new(0, 0, z)).Name = $"box {z}";

        Hit[] hits = new Hit[3];
        Assert.Equal(3, Query.Ray(new(0, 0, -20), back, 50, All, triggers: true, hits));
        Assert.Equal(["cat", "box 6", "box 9"], hits.Select(hit => hit.Object.Name));
        Assert.Equal(2, Query.Ray(new(0, 0, -20), back, 30, All, triggers: false, hits));
        Assert.Equal(1, Query.Ray(new(0, 0, -20), back, 50, 1 << Creatures, triggers: true, hits));
        Assert.Equal(0, Query.Ray(new(0, 0, -20), back, 10, All, triggers: true, hits));
    }

    [Fact]
    public void A_collider_is_where_its_transform_is_and_takes_no_hits_without_size_or_switched_off()
    {
        BoxCollider box = Put(new BoxCollider(), Vector3.Zero);
        SceneObject shelf = new("shelf");
        box.Transform.SetParent(shelf.Transform);
        Assert.True(Hits(0));
        shelf.Transform.Position = new(5, 0, 0);
        Assert.True(!Hits(0) && Hits(5));
        box.Size = new(12, 1, 1);
        Assert.True(Hits(0));
        box.Size = Vector3.Zero;
        Assert.False(Hits(5));
        box.Size = Vector3.One;
        shelf.SetActive(false);
        Assert.False(Hits(5));

        static bool Hits(float x) => Query.Ray(new(x, 50, 0), down, 100, All, triggers: true, out _);
    }

    [Fact]
    public void A_ball_sent_down_stops_where_it_touches()
    {
        Floor(0);
        Put(new BoxCollider(), new(20, 0, 0)).Transform.LocalAngle = 45;
        Assert.True(Query.Sphere(new(0, 50, 0), 1, down, float.PositiveInfinity, All, triggers: false, out Hit floor));
        Assert.Equal(50 - (1 / MathF.Cos(MathF.PI / 9)), floor.Distance, 1e-3f);
        Assert.True(Query.Sphere(new(21, 50, 0), 1, down, float.PositiveInfinity, All, triggers: false, out Hit side));
        Assert.Equal(50 - ((1.5f * MathF.Sqrt(2)) - 1), side.Distance, 1e-3f);
        Assert.True(Vector3.Distance(new(20.2929f, 0.4142f, 0), side.Point) < 1e-3f);
        Assert.False(Query.Sphere(new(0, 0.5f, 0), 1, down, float.PositiveInfinity, All, triggers: false, out _));
    }

    [Fact]
    public void Boxes_find_what_they_overlap()
    {
        BoxCollider turned = Put(new BoxCollider { Size = new(4, 1, 1) }, Vector3.Zero);
        turned.Transform.LocalAngle = 45;
        Collider?[] found = new Collider?[2];
        Assert.Equal(1, Query.Box(new(1, 1, 0), new(0.2f), All, triggers: true, found));
        Assert.Equal(0, Query.Box(new(1, -1, 0), new(0.2f), All, triggers: true, found)); // within its bounds, but beside it
    }

    [Fact]
    public void Flat_colliders_answer_by_layer_the_frontmost_first()
    {
        Collider2D room = Flat(new BoxCollider2D { Size = new(20, 8) }, z: 4, Layers.IgnoreRaycast);
        Collider2D sofa = Flat(new PolygonCollider2D { Points = [new(-2, 0), new(2, 0), new(0, 2)] }, z: 1, Layers.Default);
        Collider2D ball = Flat(new CircleCollider2D { Radius = 1 }, z: 0, Layers.Default);
        Collider2D?[] two = new Collider2D?[2];

        Assert.Equal(2, Query2D.Point(new(0, 0.5f), All, two));
        Assert.Equal([ball, sofa], two);
        Assert.Same(sofa, Query2D.Point(new(1.1f, 0.5f), Layers.DefaultMask));
        Assert.Null(Query2D.Point(new(1.8f, 1), Layers.DefaultMask));

        List<Collider2D> found = [];
        Query2D.Box(Vector2.Zero, new(320, 10), All, found);
        Assert.Equal([room, sofa, ball], found);
        found.Clear();
        Query2D.Box(new(2, 2), new(1.5f), Layers.DefaultMask, found); // near both, touches neither
        Assert.Empty(found);

        ball.Transform.LocalScale = new(3, 3, 1);
        Assert.Equal(new Vector3(6, 6, 0), ball.WorldBounds.Size);
        Assert.Same(ball, Query2D.Point(new(2, 2), Layers.DefaultMask));
    }

    static T Put<T>(T collider, Vector3 at) where T : Collider
    {
        new SceneObject(typeof(T).Name).Add(collider).Transform.Position = at;
        return collider;
    }

    static Collider2D Flat(Collider2D collider, float z, int layer)
    {
        SceneObject owner = new(collider.GetType().Name) { Layer = layer };
        owner.Transform.Position = new(0, 0, z);
        return owner.Add(collider);
    }

    static void Floor(float x)
    {
        MeshCollider floor = Put(new MeshCollider(), new(x, 0, 0));
        const float Slope = 0.36397022f;
        floor.SetMesh([new(-3, -3 * Slope, -3), new(3, -3 * Slope, -3), new(3, 3 * Slope, 3), new(-3, 3 * Slope, 3)], [0, 1, 2, 0, 2, 3]);
    }
}
