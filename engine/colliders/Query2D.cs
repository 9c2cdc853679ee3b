namespace Engine;

/// <summary>Asks the 2D colliders; triggers answer too. Callers bring the room for the answers.</summary>
public static class Query2D
{
    /// <summary>All that touch an upright box, in the order in which they joined the scene.</summary>
    public static void Box(Vector2 centre, Vector2 size, int layers, List<Collider2D> found)
    {
        Vector2 half = size / 2, across = new(half.X, -half.Y);
        Outline box = new([centre - half, centre + across, centre + half, centre - across], isClosed: true, radius: 0);
        Bounds around = new((centre - half).At(0), (centre + half).At(0));
        foreach (Collider2D collider in Collider2D.All)
        {
            if (Sees(collider, layers, around) && collider.Outline.Overlaps(box)) found.Add(collider);
        }
    }

    /// <summary>The frontmost collider at a point.</summary>
    public static Collider2D? Point(Vector2 point, int layers)
    {
        Collider2D? found = null;
        return Point(point, layers, new Span<Collider2D?>(ref found)) > 0 ? found : null;
    }

    /// <summary>Those at a point, the frontmost first; full room keeps these. Returns how many.</summary>
    public static int Point(Vector2 point, int layers, Span<Collider2D?> found)
    {
        int count = 0;
        Bounds spot = new(point.At(0), point.At(0));
        foreach (Collider2D collider in Collider2D.All)
        {
            if (!Sees(collider, layers, spot) || !collider.Outline.Contains(point)) continue;
            float depth = collider.WorldBounds.Min.Z;
            int place = count;
            while (place > 0 && found[place - 1]!.WorldBounds.Min.Z > depth) place--;
            Query.Insert(collider, place, found, ref count);
        }

        return count;
    }

    /// <summary>What a ray meets first. What holds its start is met there.</summary>
    public static bool Ray(Vector2 from, Vector2 direction, float length, int layers, out Hit2D hit) =>
        Circle(from, 0, direction, length, layers, out hit);

    /// <summary>All that a ray meets, the nearest first; full room keeps these. Returns how many.</summary>
    public static int Ray(Vector2 from, Vector2 direction, float length, int layers, Span<Hit2D> hits) =>
        Circle(from, 0, direction, length, layers, hits);

    /// <summary>What a ball meets first on its way. What it touches at the start is met there.</summary>
    public static bool Circle(Vector2 from, float radius, Vector2 direction, float length, int layers, out Hit2D hit)
    {
        hit = default;
        return Circle(from, radius, direction, length, layers, new Span<Hit2D>(ref hit)) > 0;
    }

    public static int Circle(Vector2 from, float radius, Vector2 direction, float length, int layers, Span<Hit2D> hits)
    {
        direction = Vector2.Normalize(direction);
        Vector2 to = from + (direction * length), margin = new(radius);
        Bounds path = new((Vector2.Min(from, to) - margin).At(0), (Vector2.Max(from, to) + margin).At(0));
        int count = 0;
        foreach (Collider2D collider in Collider2D.All)
        {
            if (!Sees(collider, layers, path)) continue;
            if (!collider.Outline.Meets(from, radius, direction, length, out float distance, out Vector2 normal)) continue;
            int place = count;
            while (place > 0 && hits[place - 1].Distance > distance) place--;
            Query.Insert(new Hit2D(collider, from + (direction * distance), normal, distance), place, hits, ref count);
        }

        return count;
    }

    static bool Sees(Collider2D collider, int layers, in Bounds around) =>
        (layers >> collider.Owner.Layer & 1) != 0 && collider.WorldBounds.TouchesFlat(around);
}
