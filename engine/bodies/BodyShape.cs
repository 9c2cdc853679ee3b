using System.Runtime.CompilerServices;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Common.Decomposition;
using Form = nkast.Aether.Physics2D.Collision.Shapes.Shape;
using Physics = nkast.Aether.Physics2D.Dynamics;
using Theirs = nkast.Aether.Physics2D.Common.Vector2;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>Translates between the engine and its physics library.</summary>
static class BodyShape
{
    /// <summary>
    /// The library keeps shapes with corners this far apart. Half of it comes off every side, so that things lie where they are drawn.
    /// </summary>
    const float Skin = 0.014f;

    /// <summary>Smaller shapes are left out: the library can't work with them.</summary>
    const float LeastArea = 1e-4f;

    public static Theirs Theirs(this Vector2 v) => Unsafe.BitCast<Vector2, Theirs>(v);

    public static Vector2 Ours(this Theirs v) => Unsafe.BitCast<Theirs, Vector2>(v);

    /// <summary>Gives a body the form of a collider.</summary>
    /// <returns>How far it reaches from the body's middle, its roundness left out.</returns>
    public static float Add(Physics.Body body, Collider2D collider, in Matrix4x4 toBody)
    {
        Matrix4x4 place = collider.Transform.LocalToWorld * toBody;
        Vector2[] corners = [.. collider.Corners];
        foreach (ref Vector2 corner in corners.AsSpan()) corner = Vector2.Transform(corner, place);
        float radius = collider.Reach(collider.Transform.WorldScale);
        if (corners.Length == 1) AddDisc(body, corners[0], radius, collider);
        else if (collider.IsClosed) AddArea(body, corners, collider);
        else AddLine(body, corners, radius, collider);
        return corners.Max(static corner => corner.Length());
    }

    static void AddArea(Physics.Body body, ReadOnlySpan<Vector2> corners, Collider2D owner)
    {
        float area = Polygon.TwiceArea(corners);
        if (MathF.Abs(area) < LeastArea) return;
        Vertices outline = [.. Polygon.Moved(corners, MathF.CopySign(Skin / 2, area)).Select(Theirs)];
        outline.ForceCounterClockWise();
        List<Vertices> parts = Triangulate.ConvexPartition(outline, TriangulationAlgorithm.Bayazit);
        foreach (Vertices part in parts) Add(body, new PolygonShape(part, 1), owner);
    }

    static void AddDisc(Physics.Body body, Vector2 middle, float radius, Collider2D owner)
    {
        if (radius * radius > LeastArea) Add(body, new CircleShape(radius, 1) { Position = middle.Theirs() }, owner);
    }

    /// <summary>
    /// Two smooth sides and a disc at each end. Each piece of a side knows how it goes on, so that a ball rolls over the joints.
    /// </summary>
    static void AddLine(Physics.Body body, ReadOnlySpan<Vector2> line, float radius, Collider2D owner)
    {
        AddDisc(body, line[0], radius, owner);
        AddDisc(body, line[^1], radius, owner);
        foreach (float way in (ReadOnlySpan<float>)[radius, -radius])
        {
            Vector2[] side = Side(line, way);
            for (int i = 1; i < side.Length - 2; i++)
            {
                Add(body, new EdgeShape(side[i].Theirs(), side[i + 1].Theirs())
                {
                    HasVertex0 = true,
                    Vertex0 = side[i - 1].Theirs(),
                    HasVertex3 = true,
                    Vertex3 = side[i + 2].Theirs(),
                }, owner);
            }
        }
    }

    /// <summary>The line moved to its right, and a point more at each end.</summary>
    static Vector2[] Side(ReadOnlySpan<Vector2> line, float way)
    {
        int last = line.Length - 1;
        Vector2[] side = new Vector2[line.Length + 2];
        for (int i = 0; i <= last; i++)
        {
            Vector2 along = Vector2.Normalize(line[Math.Min(i + 1, last)] - line[Math.Max(i - 1, 0)]);
            side[i + 1] = line[i] + (new Vector2(along.Y, -along.X) * way);
        }

        side[0] = side[1] - Vector2.Normalize(line[1] - line[0]);
        side[^1] = side[^2] + Vector2.Normalize(line[last] - line[last - 1]);
        return side;
    }

    static void Add(Physics.Body body, Form shape, Collider2D owner) => body.CreateFixture(shape).Tag = owner;
}
