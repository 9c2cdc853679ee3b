namespace Engine;

/// <summary>What a round pen leaves on paper: a dot, a line, or a closed shape with all that is in it. 2D colliders are this.</summary>
readonly ref struct Outline(ReadOnlySpan<Vector2> corners, bool isClosed, float radius)
{
    readonly ReadOnlySpan<Vector2> corners = corners;
    readonly bool isClosed = isClosed;
    readonly float radius = radius;

    int Sides => isClosed || corners.Length == 1 ? corners.Length : corners.Length - 1;

    public bool Contains(Vector2 point) => (isClosed && Polygon.Contains(corners, point))
        || (radius > 0 && Vector2.DistanceSquared(Nearest(point), point) <= radius * radius);

    public bool Overlaps(in Outline other)
    {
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
                if (DistanceSquared(a, b, c) <= reach || DistanceSquared(a, b, d) <= reach) return true;
                if (DistanceSquared(c, d, a) <= reach || DistanceSquared(c, d, b) <= reach) return true;
            }
        }

        return false;
    }

    /// <summary>How far a ball can go before it touches: not at all when it does so already.</summary>
    /// <param name="ball">Its radius; 0 for a ray.</param>
    /// <param name="direction">Of length 1.</param>
    /// <param name="normal">Away from what it met.</param>
    public bool Meets(Vector2 from, float ball, Vector2 direction, float length, out float distance, out Vector2 normal)
    {
        float reach = radius + ball;
        Vector2 away = from - Nearest(from);
        distance = 0;
        normal = away == Vector2.Zero ? -direction : Vector2.Normalize(away);
        if (away.LengthSquared() <= reach * reach || (isClosed && Polygon.Contains(corners, from))) return true;

        // What the ball's middle meets is a line beside each side and a circle round each corner.
        distance = float.PositiveInfinity;
        for (int i = 0; i < Sides; i++)
        {
            (Vector2 a, Vector2 b) = Side(i);
            MeetCorner(from - a, reach, direction, ref distance, ref normal);
            if (!isClosed) MeetCorner(from - b, reach, direction, ref distance, ref normal);
            if (a == b) continue;
            Vector2 along = Vector2.Normalize(b - a), across = new(-along.Y, along.X);
            float closing = Vector2.Dot(direction, across);
            if (closing > 0) (across, closing) = (-across, -closing);
            if (closing > -1e-7f) continue;
            float way = (reach - Vector2.Dot(from - a, across)) / closing;
            if (way < 0 || way >= distance) continue;
            float place = Vector2.Dot(from + (direction * way) - a, along);
            if (place >= 0 && place <= Vector2.Distance(a, b)) (distance, normal) = (way, across);
        }

        return distance <= length;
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

    static void MeetCorner(Vector2 from, float reach, Vector2 direction, ref float distance, ref Vector2 normal)
    {
        float closest = -Vector2.Dot(from, direction), room = (closest * closest) - from.LengthSquared() + (reach * reach);
        if (reach <= 0 || room < 0 || closest < 0) return;
        float way = closest - MathF.Sqrt(room);
        if (way >= 0 && way < distance) (distance, normal) = (way, (from + (direction * way)) / reach);
    }

    (Vector2 From, Vector2 To) Side(int index) => (corners[index], corners[(index + 1) % corners.Length]);
}
