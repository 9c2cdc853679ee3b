namespace Engine;

/// <summary>The walk area of the scene, and those who walk on it.</summary>
public static class Walking
{
    internal static readonly List<WalkArea> Areas = [];
    internal static readonly List<WalkObstacle> Obstacles = [];
    internal static readonly List<WalkAgent> Agents = [];

    /// <summary>Places up to this far from the open ground count as their nearest point on it.</summary>
    internal const float Reach = 2;

    static WalkMap? map;
    static bool isStale;
    static float slope, stretch = 1;

    /// <summary>Changes whenever the open ground has.</summary>
    internal static int Version { get; private set; }

    /// <summary>The open ground as it is now.</summary>
    internal static WalkMap? Map
    {
        get
        {
            foreach (WalkObstacle obstacle in Obstacles) isStale |= obstacle.HasMoved();
            if (isStale) Survey();
            return map;
        }
    }

    /// <summary>The nearest point of the walk area, if there is one within a distance.</summary>
    public static bool Nearest(Vector3 point, float within, out Vector3 nearest)
    {
        nearest = point;
        if (Map is not { } ground) return false;

        // How far it is above the slope, and where its foot stands there.
        float above = (point.Y - (slope * point.Z)) / stretch, room = (within * within) - (above * above);
        Vector2 foot = new(point.X, (point.Z + (slope * point.Y)) / stretch);
        if (room < 0 || !ground.Nearest(foot, MathF.Sqrt(room), out foot)) return false;
        nearest = ToWorld(foot);
        return true;
    }

    /// <summary>Whether there is open ground near the place below a point.</summary>
    internal static bool HasGround(Vector3 point) => Map is { } ground && ground.Nearest(ToGround(point), Reach, out _);

    /// <summary>Finds the shortest way between the places below two points. False when one is too far from open ground.</summary>
    internal static bool FindPath(Vector3 from, Vector3 to, WalkPath path)
    {
        path.Ground.Clear();
        path.State = PathState.Invalid;
        if (Map is not { } ground) return false;
        Vector2 place = ToGround(from);
        if (!ground.Nearest(place, Reach, out Vector2 start) || !ground.Nearest(ToGround(to), Reach, out Vector2 end)) return false;
        path.State = ground.FindPath(start, end, path.Ground) ? PathState.Complete : PathState.Partial;
        if (start != place) path.Ground.Insert(0, place);
        return true;
    }

    /// <summary>All agents walk on.</summary>
    internal static void Move(float seconds)
    {
        if (seconds <= 0 || Agents.Count == 0 || Map is not { } ground) return;
        foreach (WalkAgent agent in Agents) agent.Move(ground, seconds);
    }

    /// <summary>An area or an obstacle came or went.</summary>
    internal static void Change() => isStale = true;

    internal static Vector3 ToWorld(Vector2 ground)
    {
        float depth = ground.Y / stretch;
        return new Vector3(ground.X, depth * slope, depth);
    }

    /// <summary>The place on the ground above or below a point.</summary>
    internal static Vector2 ToGround(Vector3 point) => new(point.X, point.Z * stretch);

    static void Survey()
    {
        isStale = false;
        Version++;
        map = null;
        if (Areas.Count == 0) return;
        WalkArea area = Areas[^1];
        slope = area.Slope;
        stretch = MathF.Sqrt(1 + (slope * slope));
        List<Vector2[]> solids = [];
        foreach (IReadOnlyList<Vector2> hole in area.Holes) solids.Add(Lay(hole, default));
        foreach (WalkObstacle obstacle in Obstacles) solids.Add(Lay(obstacle.Outline, obstacle.Transform.Position));
        map = new WalkMap(Lay(area.Outline, default), solids);
    }

    /// <summary>Puts a shape given in x and z on the slope.</summary>
    static Vector2[] Lay(IReadOnlyList<Vector2> outline, Vector3 place)
    {
        Vector2[] laid = new Vector2[outline.Count];
        for (int i = 0; i < laid.Length; i++) laid[i] = ToGround(place + new Vector3(outline[i].X, 0, outline[i].Y));
        return laid;
    }
}
