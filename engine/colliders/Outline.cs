/*
 * Tells whether a shape holds a point or overlaps another, treating it as sides widened by a
 * radius. Contains and Overlaps try the closed inside first, then the distance to the sides, with
 * Polygon doing the geometry. Nearest and Overlaps read the first corner, so there must be at
 * least one.
 */
namespace Engine;

/// <summary>What a round pen leaves on paper: a dot, a line, or a closed shape with all that is in it. 2D colliders are this.</summary>
readonly ref struct Outline(ReadOnlySpan<Vector2> corners, bool isClosed, float radius)
{
    readonly ReadOnlySpan<Vector2> corners = corners;
    readonly bool isClosed = isClosed;
    readonly float radius = radius;

    /// <summary>
    /// Four corners give four sides when closed, three when open. A lone dot counts as one side
    /// from itself to itself, so that the loops still run.
    /// </summary>
    int Sides => isClosed || corners.Length == 1 ? corners.Length : corners.Length - 1;

    public bool Contains(Vector2 point) => (isClosed && Polygon.Contains(corners, point))
        || (radius > 0 && Vector2.DistanceSquared(Nearest(point), point) <= radius * radius);

    public bool Overlaps(in Outline other)
    {
        // When one shape lies wholly inside the other no sides cross, but then any one corner
        // shows it.
        if (isClosed && Polygon.Contains(corners, other.corners[0])) return true;
        if (other.isClosed && Polygon.Contains(other.corners, corners[0])) return true;
        float reach = (radius + other.radius) * (radius + other.radius);
        for (int i = 0; i < Sides; i++)
        {
            (Vector2 a, Vector2 b) = Side(i);
            for (int k = 0; k < other.Sides; k++)
            {
                (Vector2 c, Vector2 d) = other.Side(k);
                if (Polygon.Cross(a, b, c, d)) return true;
                // Sides that do not cross are nearest at one of their ends, so four distances
                // settle it.
                if (DistanceSquared(a, b, c) <= reach || DistanceSquared(a, b, d) <= reach) return true;
                if (DistanceSquared(c, d, a) <= reach || DistanceSquared(c, d, b) <= reach) return true;
            }
        }

        return false;
    }

    /// <summary>The nearest point of its middle line.</summary>
    public Vector2 Nearest(Vector2 point)
    {
        Vector2 nearest = corners[0];
        for (int i = 0; i < Sides; i++)
        {
            (Vector2 a, Vector2 b) = Side(i);
            Vector2 candidate = Polygon.NearestOnSide(a, b, point);
            if (Vector2.DistanceSquared(candidate, point) < Vector2.DistanceSquared(nearest, point)) nearest = candidate;
        }

        return nearest;
    }

    static float DistanceSquared(Vector2 a, Vector2 b, Vector2 point) => Vector2.DistanceSquared(Polygon.NearestOnSide(a, b, point), point);

    (Vector2 From, Vector2 To) Side(int index) => (corners[index], corners[(index + 1) % corners.Length]);
}
