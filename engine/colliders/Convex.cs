namespace Engine;

/// <summary>A box, a ball or a triangle in the world: 3D colliders are made of these.</summary>
readonly struct Convex
{
    readonly Form form;

    /// <summary>The directions of a box's sides, or the corners of a triangle as seen from its centre.</summary>
    readonly Vector3 a, b, c;

    /// <summary>Half the lengths of a box's sides.</summary>
    readonly Vector3 half;

    readonly float radius;

    Convex(Form form, Vector3 centre, Vector3 a, Vector3 b, Vector3 c, Vector3 half, float radius)
    {
        (this.form, Centre, this.a, this.b, this.c, this.half, this.radius) = (form, centre, a, b, c, half, radius);
        if (form == Form.Triangle) Face = Vector3.Normalize(Vector3.Cross(b - a, c - a));
    }

    enum Form { Box, Ball, Triangle }

    public Vector3 Centre { get; private init; }

    /// <summary>Where a triangle faces; nothing for a solid.</summary>
    public Vector3 Face { get; }

    public bool IsFlat => form == Form.Triangle;

    public static Convex Ball(Vector3 centre, float radius) => new(Form.Ball, centre, default, default, default, default, radius);

    /// <summary>Half its sides: ways from the centre to three faces that meet. One may be nothing.</summary>
    public static Convex Box(Vector3 centre, Vector3 halfX, Vector3 halfY, Vector3 halfZ)
    {
        Vector3 half = new(halfX.Length(), halfY.Length(), halfZ.Length());
        Vector3 x = halfX / half.X, y = halfY / half.Y, z = halfZ / half.Z;
        if (half.X == 0) x = Vector3.Cross(y, z);
        else if (half.Y == 0) y = Vector3.Cross(z, x);
        else if (half.Z == 0) z = Vector3.Cross(x, y);
        return new Convex(Form.Box, centre, x, y, z, half, 0);
    }

    public static Convex Triangle(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 centre = (a + b + c) / 3;
        return new Convex(Form.Triangle, centre, a - centre, b - centre, c - centre, default, 0);
    }

    public Convex MovedBy(Vector3 way) => this with { Centre = Centre + way };

    /// <summary>How far it reaches from its centre in a direction.</summary>
    public float Reach(Vector3 direction) => form switch
    {
        Form.Ball => radius,
        Form.Box => Vector3.Dot(half, Vector3.Abs(Along(direction))),
        _ => MathF.Max(Vector3.Dot(a, direction), MathF.Max(Vector3.Dot(b, direction), Vector3.Dot(c, direction))),
    };

    public Bounds Bounds()
    {
        Vector3 max = new(Reach(Vector3.UnitX), Reach(Vector3.UnitY), Reach(Vector3.UnitZ));
        Vector3 min = IsFlat ? new(Reach(-Vector3.UnitX), Reach(-Vector3.UnitY), Reach(-Vector3.UnitZ)) : max;
        return new Bounds(Centre - min, Centre + max);
    }

    /// <summary>Where a ray enters it. A solid that holds the start is not met.</summary>
    public bool Ray(Vector3 from, Vector3 direction, out float distance)
    {
        from -= Centre;
        distance = 0;
        switch (form)
        {
            case Form.Ball:
                float closest = -Vector3.Dot(from, direction), outside = from.LengthSquared() - (radius * radius);
                float room = (closest * closest) - outside;
                if (outside <= 0 || room < 0 || closest <= 0) return false;
                distance = closest - MathF.Sqrt(room);
                return true;

            case Form.Box:
                Vector3 start = Along(from), way = Along(direction);
                float enter = float.NegativeInfinity, leave = float.PositiveInfinity;
                for (int i = 0; i < 3; i++)
                {
                    if (MathF.Abs(way[i]) < 1e-7f)
                    {
                        if (MathF.Abs(start[i]) > half[i]) return false;
                        continue;
                    }

                    float middle = -start[i] / way[i], reach = half[i] / MathF.Abs(way[i]);
                    enter = MathF.Max(enter, middle - reach);
                    leave = MathF.Min(leave, middle + reach);
                }

                distance = enter;
                return enter > 0 && enter <= leave;

            default:
                float slope = Vector3.Dot(Face, direction);
                if (MathF.Abs(slope) < 1e-7f) return false;
                distance = Vector3.Dot(Face, a - from) / slope;
                return distance > 0 && Holds(from + (direction * distance));
        }
    }

    /// <summary>How far a ball can go before it touches. One that touches at the start does not meet it.</summary>
    public bool Sweep(Vector3 from, float ballRadius, Vector3 direction, float length, out float distance)
    {
        const float Touching = 1e-4f;
        const int MostSteps = 40;
        distance = 0;
        for (int i = 0; i < MostSteps; i++)
        {
            Vector3 away = from + (direction * distance) - Nearest(from + (direction * distance));
            float gap = away.Length();
            float room = gap - ballRadius - radius;
            if (room <= Touching) return i > 0;

            // All of it lies behind the plane through its nearest point: up to there the way is free.
            float closing = -Vector3.Dot(away, direction) / gap;
            if (closing <= 0) return false;
            distance += room / closing;
            if (distance > length) return false;
        }

        return true;
    }

    /// <summary>The nearest point; for a ball, its centre.</summary>
    public Vector3 Nearest(Vector3 point)
    {
        if (form == Form.Ball) return Centre;
        point -= Centre;
        if (form == Form.Box)
        {
            Vector3 inside = Vector3.Clamp(Along(point), -half, half);
            return Centre + (a * inside.X) + (b * inside.Y) + (c * inside.Z);
        }

        Vector3 above = point - (Face * Vector3.Dot(Face, point - a));
        if (Holds(above)) return Centre + above;
        Vector3 ab = NearestOnSide(a, b, point), bc = NearestOnSide(b, c, point), ca = NearestOnSide(c, a, point);
        float toAB = Vector3.DistanceSquared(ab, point), toBC = Vector3.DistanceSquared(bc, point);
        float toCA = Vector3.DistanceSquared(ca, point);
        return Centre + (toAB <= toBC && toAB <= toCA ? ab : toBC <= toCA ? bc : ca);
    }

    /// <summary>The point of its surface that faces a point outside.</summary>
    public Vector3 Surface(Vector3 point) => form == Form.Ball ? Centre + (Vector3.Normalize(point - Centre) * radius) : Nearest(point);

    /// <summary>The room between two, below 0 when they overlap; <paramref name="normal"/> is the way out for the first.</summary>
    public static float Gap(in Convex one, in Convex other, out Vector3 normal)
    {
        if (one.form == Form.Ball) return BallGap(one, other, out normal);
        if (other.form == Form.Ball)
        {
            float room = BallGap(other, one, out normal);
            normal = -normal;
            return room;
        }

        // Two convex bodies are apart when they are on one of these axes.
        normal = default;
        float gap = float.NegativeInfinity;
        one.TryFaces(one, other, ref gap, ref normal);
        other.TryFaces(one, other, ref gap, ref normal);
        for (int i = 0; i < 3; i++)
        {
            for (int k = 0; k < 3; k++) Try(Vector3.Cross(one.Side(i), other.Side(k)), one, other, ref gap, ref normal);
        }

        return gap;
    }

    static float BallGap(in Convex ball, in Convex other, out Vector3 normal)
    {
        Vector3 away = ball.Centre - other.Nearest(ball.Centre);
        float gap = away.Length();
        if (gap > 1e-6f)
        {
            normal = away / gap;
            return gap - ball.radius - other.radius;
        }

        // The centre is inside: out through the nearest face.
        normal = Vector3.UnitY;
        if (other.form == Form.Ball) return -ball.radius - other.radius;
        gap = float.NegativeInfinity;
        other.TryFaces(ball, other, ref gap, ref normal);
        return gap;
    }

    static void Try(Vector3 axis, in Convex one, in Convex other, ref float gap, ref Vector3 normal)
    {
        float length = axis.Length();
        if (length < 1e-4f) return;
        axis /= length;
        float apart = Vector3.Dot(axis, one.Centre - other.Centre);
        float front = apart - one.Reach(-axis) - other.Reach(axis);
        float back = -apart - one.Reach(axis) - other.Reach(-axis);
        if (front >= back && front > gap) (gap, normal) = (front, axis);
        else if (back > front && back > gap) (gap, normal) = (back, -axis);
    }

    static Vector3 NearestOnSide(Vector3 a, Vector3 b, Vector3 point)
    {
        Vector3 side = b - a;
        return a + (side * Math.Clamp(Vector3.Dot(point - a, side) / side.LengthSquared(), 0, 1));
    }

    void TryFaces(in Convex one, in Convex other, ref float gap, ref Vector3 normal)
    {
        if (IsFlat)
        {
            Try(Face, one, other, ref gap, ref normal);
            Try(Vector3.Cross(Face, b - a), one, other, ref gap, ref normal);
            Try(Vector3.Cross(Face, c - b), one, other, ref gap, ref normal);
            Try(Vector3.Cross(Face, a - c), one, other, ref gap, ref normal);
            return;
        }

        Try(a, one, other, ref gap, ref normal);
        Try(b, one, other, ref gap, ref normal);
        Try(c, one, other, ref gap, ref normal);
    }

    /// <summary>The direction of one of its three kinds of edges.</summary>
    Vector3 Side(int index) => index switch
    {
        0 => IsFlat ? b - a : a,
        1 => IsFlat ? c - b : b,
        _ => IsFlat ? a - c : c,
    };

    Vector3 Along(Vector3 v) => new(Vector3.Dot(v, a), Vector3.Dot(v, b), Vector3.Dot(v, c));

    /// <summary>Whether a point in the plane of this triangle lies in it; a hair's breadth more, so that neighbours leave no gap.</summary>
    bool Holds(Vector3 point)
    {
        const float Hair = -1e-5f;
        return Vector3.Dot(Vector3.Cross(b - a, point - a), Face) >= Hair
            && Vector3.Dot(Vector3.Cross(c - b, point - b), Face) >= Hair
            && Vector3.Dot(Vector3.Cross(a - c, point - c), Face) >= Hair;
    }
}
