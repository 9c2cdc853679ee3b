namespace Engine;

/// <summary>Questions to flat polygons, whichever way their corners run.</summary>
static class Polygon
{
    /// <summary>Inside by the even-odd rule.</summary>
    public static bool Contains(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        bool inside = false;
        Vector2 a = corners[^1];
        foreach (Vector2 b in corners)
        {
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + ((b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))) inside = !inside;
            a = b;
        }

        return inside;
    }

    public static Vector2 NearestOnSide(Vector2 a, Vector2 b, Vector2 point)
    {
        Vector2 side = b - a;
        float length = side.LengthSquared();
        return length == 0 ? a : a + (side * Math.Clamp(Vector2.Dot(point - a, side) / length, 0, 1));
    }

    /// <summary>Which side of the line from a to b a point is on: above 0 = left.</summary>
    public static float Side(Vector2 a, Vector2 b, Vector2 point) =>
        ((b.X - a.X) * (point.Y - a.Y)) - ((b.Y - a.Y) * (point.X - a.X));

    /// <summary>Twice the area, above 0 when the corners run anticlockwise.</summary>
    public static float TwiceArea(ReadOnlySpan<Vector2> corners)
    {
        float sum = 0;
        Vector2 a = corners[^1];
        foreach (Vector2 b in corners)
        {
            sum += (a.X * b.Y) - (b.X * a.Y);
            a = b;
        }

        return sum;
    }

    /// <summary>Whether two sides cross. A corner right on the other line counts as lying on one side of it, always the same.</summary>
    public static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        Side(a, b, c) > 0 != Side(a, b, d) > 0 && Side(c, d, a) > 0 != Side(c, d, b) > 0;

    /// <summary>The same shape with every side moved to its left.</summary>
    public static Vector2[] Moved(ReadOnlySpan<Vector2> corners, float way)
    {
        Vector2[] moved = new Vector2[corners.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 corner = corners[i];
            Vector2 before = Left(corners[(i + corners.Length - 1) % corners.Length], corner), after = Left(corner, corners[(i + 1) % corners.Length]);
            moved[i] = corner + ((before + after) * (way / MathF.Max(1 + Vector2.Dot(before, after), 0.1f)));
        }

        return moved;
    }

    static Vector2 Left(Vector2 from, Vector2 to) => Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X));
}
