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

    static bool Sees(Collider2D collider, int layers, in Bounds around) =>
        (layers >> collider.Owner.Layer & 1) != 0 && collider.WorldBounds.TouchesFlat(around);
}
