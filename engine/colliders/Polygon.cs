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

    /// <summary>Whether it shares a point with an upright box.</summary>
    public static bool Touches(ReadOnlySpan<Vector2> corners, Vector2 min, Vector2 max)
    {
        Vector2 a = corners[^1];
        foreach (Vector2 b in corners)
        {
            if (SideTouches(a, b, min, max)) return true;
            a = b;
        }

        return Contains(corners, min);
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

    static bool SideTouches(Vector2 a, Vector2 b, Vector2 min, Vector2 max)
    {
        if (MathF.Max(a.X, b.X) < min.X || MathF.Min(a.X, b.X) > max.X) return false;
        if (MathF.Max(a.Y, b.Y) < min.Y || MathF.Min(a.Y, b.Y) > max.Y) return false;

        // The line must also have corners of the box on both of its sides.
        float c0 = Side(a, b, min), c1 = Side(a, b, max), c2 = Side(a, b, new Vector2(min.X, max.Y));
        float c3 = Side(a, b, new Vector2(max.X, min.Y));
        return !(c0 > 0 && c1 > 0 && c2 > 0 && c3 > 0) && !(c0 < 0 && c1 < 0 && c2 < 0 && c3 < 0);
    }
}
