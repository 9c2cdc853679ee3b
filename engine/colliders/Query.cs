namespace Engine;

/// <summary>
/// Asks the 3D colliders. What is touched at the start already is no hit; several hits come nearest first, and full room
/// keeps the nearest. Callers bring the room for the answers.
/// </summary>
public static class Query
{
    /// <summary>As good as endless for a house.</summary>
    const float Farthest = 10_000;

    public static bool Ray(Vector3 from, Vector3 direction, float length, int layers, bool triggers, out Hit hit)
    {
        hit = default;
        return Sphere(from, 0, direction, length, layers, triggers, new Span<Hit>(ref hit)) > 0;
    }

    /// <summary>Returns how many were found.</summary>
    public static int Ray(Vector3 from, Vector3 direction, float length, int layers, bool triggers, Span<Hit> hits) =>
        Sphere(from, 0, direction, length, layers, triggers, hits);

    /// <summary>What a ball meets first on its way.</summary>
    public static bool Sphere(Vector3 from, float radius, Vector3 direction, float length, int layers, bool triggers, out Hit hit)
    {
        hit = default;
        return Sphere(from, radius, direction, length, layers, triggers, new Span<Hit>(ref hit)) > 0;
    }

    /// <summary>Those whose shapes overlap an upright box, in the order in which they joined the scene. Returns how many.</summary>
    public static int Box(Vector3 centre, Vector3 halfSize, int layers, bool triggers, Span<Collider?> found)
    {
        Convex box = Convex.Box(centre, halfSize * Vector3.UnitX, halfSize * Vector3.UnitY, halfSize * Vector3.UnitZ);
        Bounds around = new(centre - halfSize, centre + halfSize);
        int count = 0;
        foreach (Collider collider in Collider.All)
        {
            if (count == found.Length) break;
            if (!Sees(collider, layers, triggers) || !collider.WorldBounds.Touches(around)) continue;
            foreach (ref readonly Convex part in collider.Parts)
            {
                if (Convex.Gap(part, box, out _) > 0) continue;
                found[count++] = collider;
                break;
            }
        }

        return count;
    }

    /// <summary>All that a ball meets on its way. Returns how many were found.</summary>
    public static int Sphere(Vector3 from, float radius, Vector3 direction, float length, int layers, bool triggers, Span<Hit> hits)
    {
        direction = Vector3.Normalize(direction);
        length = MathF.Min(length, Farthest);
        Vector3 to = from + (direction * length), margin = new(radius);
        Bounds path = new(Vector3.Min(from, to) - margin, Vector3.Max(from, to) + margin);
        int count = 0;
        foreach (Collider collider in Collider.All)
        {
            if (!Sees(collider, layers, triggers) || !collider.WorldBounds.Touches(path)) continue;
            float nearest = float.PositiveInfinity;
            Vector3 point = default;
            foreach (ref readonly Convex part in collider.Parts)
            {
                float distance;
                bool isHit = radius == 0
                    ? part.Ray(from, direction, out distance)
                    : part.Sweep(from, radius, direction, length, out distance);
                if (!isHit) continue;
                if (distance > length || distance >= nearest) continue;
                nearest = distance;
                point = from + (direction * distance);
                if (radius > 0) point = part.Surface(point);
            }

            if (nearest > length) continue;
            int place = count;
            while (place > 0 && hits[place - 1].Distance > nearest) place--;
            Insert(new Hit(collider, point, nearest), place, hits, ref count);
        }

        return count;
    }

    /// <summary>Puts an answer at its place among the others; where the room is full, the last one goes.</summary>
    internal static void Insert<T>(T what, int place, Span<T> found, ref int count)
    {
        if (place == found.Length) return;
        if (count < found.Length) count++;
        found[place..(count - 1)].CopyTo(found[(place + 1)..]);
        found[place] = what;
    }

    static bool Sees(Collider collider, int layers, bool triggers) =>
        (triggers || !collider.IsTrigger) && (layers >> collider.Owner.Layer & 1) != 0;
}
