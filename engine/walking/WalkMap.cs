namespace Engine;

/// <summary>
/// The open ground between an outline and what stands in it, seen from above the floor: x and the way up the slope, so that
/// lengths are true. Shapes may overlap.
/// </summary>
sealed class WalkMap
{
    /// <summary>Paths keep this far from every wall, so that no rounding puts them inside.</summary>
    const float Margin = 0.01f;

    readonly List<Ring> rings = [];

    /// <summary>Where two rims cross: the nearest open point may lie there.</summary>
    readonly List<Vector2> notches = [];

    /// <summary>The corners round which shortest paths bend, and the other ones that each of them sees (found when first asked).</summary>
    readonly List<Vector2> bends = [];
    readonly List<int[]?> seen = [];

    readonly PriorityQueue<int, float> queue = new();
    readonly List<float> costs = [];
    readonly List<int> origins = [];

    public WalkMap(Vector2[] outline, IEnumerable<Vector2[]> solids)
    {
        rings.Add(new Ring(outline, opensInside: true, Margin));
        foreach (Vector2[] solid in solids) rings.Add(new Ring(solid, opensInside: false, Margin));
        foreach (Ring ring in rings)
        {
            for (int i = 0; i < ring.Rim.Length; i++)
            {
                if (ring.Bends(i) && IsOpen(ring.Rim[i])) bends.Add(ring.Rim[i]);
            }
        }

        foreach (Vector2 _ in bends) seen.Add(null);
        for (int i = 0; i < rings.Count; i++)
        {
            for (int k = i + 1; k < rings.Count; k++) AddNotches(rings[i].Rim, rings[k].Rim);
        }
    }

    public bool IsOpen(Vector2 point)
    {
        if (!rings[0].Contains(point)) return false;
        for (int i = 1; i < rings.Count; i++)
        {
            if (rings[i].Contains(point)) return false;
        }

        return true;
    }

    /// <summary>Whether one can walk straight between two open points.</summary>
    public bool IsClear(Vector2 from, Vector2 to)
    {
        Vector2 min = Vector2.Min(from, to), max = Vector2.Max(from, to);
        foreach (Ring ring in rings)
        {
            if (ring.Min.X > max.X || ring.Max.X < min.X || ring.Min.Y > max.Y || ring.Max.Y < min.Y) continue;
            if (ring.Crosses(from, to)) return false;
        }

        return true;
    }

    /// <summary>The nearest open point, if there is any nearer than <paramref name="within"/>.</summary>
    public bool Nearest(Vector2 point, float within, out Vector2 nearest)
    {
        nearest = point;
        if (IsOpen(point)) return true;
        float best = within * within;
        bool found = false;
        foreach (Ring ring in rings)
        {
            Vector2 a = ring.Rim[^1];
            foreach (Vector2 b in ring.Rim)
            {
                found |= TryNearer(Polygon.NearestOnSide(a, b, point), point, ref best, ref nearest);
                a = b;
            }
        }

        foreach (Vector2 notch in notches) found |= TryNearer(notch, point, ref best, ref nearest);
        return found;
    }

    /// <summary>
    /// The shortest way between two open points, start and end included. False when there is none: then it leads to
    /// the corner nearest to the target.
    /// </summary>
    public bool FindPath(Vector2 from, Vector2 to, List<Vector2> path)
    {
        path.Clear();
        path.Add(from);
        if (IsClear(from, to))
        {
            path.Add(to);
            return true;
        }

        int target = bends.Count, nearest = -1;
        costs.Clear();
        origins.Clear();
        queue.Clear();
        for (int i = 0; i <= target; i++)
        {
            costs.Add(float.PositiveInfinity);
            origins.Add(-1);
        }

        for (int i = 0; i < target; i++)
        {
            if (IsClear(from, bends[i])) Reach(i, -1, Vector2.Distance(from, bends[i]), to);
        }

        while (queue.TryDequeue(out int at, out float length))
        {
            if (at == target) break;
            float rest = Vector2.Distance(bends[at], to);
            if (length > costs[at] + rest) continue;
            if (nearest < 0 || rest < Vector2.Distance(bends[nearest], to)) nearest = at;
            if (IsClear(bends[at], to)) Reach(target, at, costs[at] + rest, to);
            foreach (int next in SeenFrom(at)) Reach(next, at, costs[at] + Vector2.Distance(bends[at], bends[next]), to);
        }

        bool found = !float.IsInfinity(costs[target]);
        for (int i = found ? target : nearest; i >= 0; i = origins[i]) path.Insert(1, i == target ? to : bends[i]);
        return found;
    }

    /// <summary>Notes a way to a bend, or to the target, when it is shorter than those known.</summary>
    void Reach(int index, int origin, float cost, Vector2 target)
    {
        if (cost >= costs[index]) return;
        costs[index] = cost;
        origins[index] = origin;
        queue.Enqueue(index, index == bends.Count ? cost : cost + Vector2.Distance(bends[index], target));
    }

    int[] SeenFrom(int index)
    {
        if (seen[index] is { } known) return known;
        List<int> found = [];
        for (int i = 0; i < bends.Count; i++)
        {
            if (i != index && IsClear(bends[index], bends[i])) found.Add(i);
        }

        return seen[index] = [.. found];
    }

    bool TryNearer(Vector2 candidate, Vector2 point, ref float best, ref Vector2 nearest)
    {
        float distance = Vector2.DistanceSquared(candidate, point);
        if (distance >= best || !IsOpen(candidate)) return false;
        (best, nearest) = (distance, candidate);
        return true;
    }

    void AddNotches(Vector2[] rim, Vector2[] other)
    {
        for (int i = 0; i < rim.Length; i++)
        {
            Vector2 a = rim[i], b = rim[(i + 1) % rim.Length];
            for (int k = 0; k < other.Length; k++)
            {
                Vector2 c = other[k], d = other[(k + 1) % other.Length];
                if (!Polygon.Cross(a, b, c, d)) continue;
                float toC = Polygon.Side(a, b, c), toD = Polygon.Side(a, b, d);
                Vector2 notch = Vector2.Lerp(c, d, toC / (toC - toD));
                if (IsOpen(notch)) notches.Add(notch);
            }
        }
    }

    /// <summary>A closed wall with open ground on its left.</summary>
    sealed class Ring
    {
        readonly Vector2[] corners;

        /// <summary>
        /// The wall with a skin half a margin thick. Whoever touches it counts as in the wall and begins a path on the rim: right on the
        /// wall every line would cross it.
        /// </summary>
        readonly Vector2[] skin;

        public Ring(Vector2[] corners, bool opensInside, float margin)
        {
            if (corners.Length < 3) throw new ArgumentException("A shape on the ground needs three corners.");
            this.corners = corners;
            if (Polygon.TwiceArea(corners) > 0 != opensInside) Array.Reverse(corners);
            Rim = Polygon.Moved(corners, margin);
            skin = Polygon.Moved(corners, margin / 2);
            Min = Max = skin[0];
            foreach (Vector2 corner in skin)
            {
                Min = Vector2.Min(Min, corner);
                Max = Vector2.Max(Max, corner);
            }
        }

        /// <summary>The same shape, a margin out into the open.</summary>
        public Vector2[] Rim { get; }

        public Vector2 Min { get; }

        public Vector2 Max { get; }

        /// <summary>Whether a shortest path may bend round this corner.</summary>
        public bool Bends(int index) => Polygon.Side(Corner(index - 1), corners[index], Corner(index + 1)) < 0;

        public bool Contains(Vector2 point) =>
            point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y && Polygon.Contains(skin, point);

        public bool Crosses(Vector2 from, Vector2 to)
        {
            Vector2 a = corners[^1];
            foreach (Vector2 b in corners)
            {
                if (Polygon.Cross(from, to, a, b)) return true;
                a = b;
            }

            return false;
        }

        Vector2 Corner(int index) => corners[(index + corners.Length) % corners.Length];
    }
}
