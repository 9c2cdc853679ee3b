namespace Engine;

/// <summary>Asks the 2D colliders; triggers answer too. Callers bring the room for the answers.</summary>
public static class Query2D
{
    /// <summary>All that touch an upright box, in the order in which they joined the scene.</summary>
    public static void Box(Vector2 centre, Vector2 size, int layers, List<Collider2D> found)
    {
        Vector2 min = centre - (size / 2), max = centre + (size / 2);
        foreach (Collider2D collider in Collider2D.All)
        {
            if ((layers >> collider.Owner.Layer & 1) == 0) continue;
            Bounds bounds = collider.WorldBounds;
            if (bounds.Max.X < min.X || bounds.Min.X > max.X || bounds.Max.Y < min.Y || bounds.Min.Y > max.Y) continue;
            if (collider.Touches(min, max)) found.Add(collider);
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
        foreach (Collider2D collider in Collider2D.All)
        {
            if ((layers >> collider.Owner.Layer & 1) == 0) continue;
            Bounds bounds = collider.WorldBounds;
            if (point.X < bounds.Min.X || point.X > bounds.Max.X || point.Y < bounds.Min.Y || point.Y > bounds.Max.Y) continue;
            if (!collider.Contains(point)) continue;
            int place = count;
            while (place > 0 && found[place - 1]!.WorldBounds.Min.Z > bounds.Min.Z) place--;
            if (place == found.Length) continue;
            if (count < found.Length) count++;
            found[place..(count - 1)].CopyTo(found[(place + 1)..]);
            found[place] = collider;
        }

        return count;
    }
}
