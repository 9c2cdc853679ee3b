namespace Engine;

/// <summary>
/// Walks its object along a path, round whoever stands or comes in its way. Disabled it leaves the transform alone.
/// Arrival is the game's to judge: ask for the remaining distance.
/// </summary>
public sealed class WalkAgent : Component
{
    /// <summary>How fast it gathers and loses speed, in units per second and second.</summary>
    const float Acceleration = 10;

    /// <summary>A push farther than this is a new place, from which the way must be found anew.</summary>
    const float LongestNudge = 0.5f;

    /// <summary>A push no deeper into a wall than this is taken back; from deeper inside it walks out.</summary>
    const float Scratch = 0.1f;

    readonly WalkPath path = new() { State = PathState.Complete };

    /// <summary>How far it is from each corner of the path to its end.</summary>
    readonly List<float> rests = [];

    int next;
    int version;
    bool isOffWay;

    /// <summary>Units per second.</summary>
    public float Speed { get; set; } = 3.5f;

    /// <summary>This close to the end it stops.</summary>
    public float StoppingDistance { get; set; } = 0.1f;

    /// <summary>When two meet, the one with the higher number steps aside; up to 99.</summary>
    public int AvoidancePriority { get; set => field = Math.Clamp(value, 0, 99); } = 50;

    /// <summary>Half the room that others leave it.</summary>
    public float Radius { get; set; } = 0.6f;

    /// <summary>Off: it only says how it would go.</summary>
    public bool MovesTransform { get; set; } = true;

    /// <summary>It has open ground near its feet.</summary>
    public bool IsOnArea { get; private set; }

    /// <summary>Whether the path in use leads to its target; complete without one.</summary>
    public PathState PathState => path.State;

    /// <summary>The end of the path, or where it stands.</summary>
    public Vector3 Destination => HasPath ? path[^1] : Transform.Position;

    /// <summary>Along the path; 0 without one.</summary>
    public float RemainingDistance => HasPath ? Remaining(Walking.ToGround(Transform.Position)) : 0;

    /// <summary>Where it is heading right now.</summary>
    public Vector3 NextCorner => HasPath ? path[next] : Transform.Position;

    /// <summary>How it would go if nobody were in its way.</summary>
    public Vector3 DesiredVelocity => Walking.ToWorld(Desired);

    public Vector3 Velocity => Walking.ToWorld(Pace);

    /// <summary>Where it was put last, on the ground.</summary>
    internal Vector2 Place { get; private set; }

    internal Vector2 Pace { get; private set; }

    internal Vector2 Desired { get; private set; }

    internal Vector2 Target => HasPath ? path.Ground[^1] : Place;

    bool HasPath => path.Count > 0;

    /// <summary>Finds the way to a point without setting out. False when it or the point is too far from the walk area.</summary>
    public bool ComputePath(Vector3 target, WalkPath found)
    {
        Attach();
        return Walking.FindPath(Transform.Position, target, found);
    }

    /// <summary>Sets out on a path; the remaining distance is right at once. False when it leads nowhere or nothing can walk it.</summary>
    public bool Take(WalkPath found)
    {
        if (!IsOnArea || found.State == PathState.Invalid) return false;
        path.CopyFrom(found);
        SetOut();
        return true;
    }

    /// <summary>It comes to a stop and has nowhere to go.</summary>
    public void ResetPath()
    {
        path.Ground.Clear();
        path.State = PathState.Complete;
        Desired = Vector2.Zero;
    }

    /// <summary>It stands still from one moment to the next.</summary>
    public void Halt()
    {
        ResetPath();
        Pace = Vector2.Zero;
    }

    /// <summary>Puts it on the nearest point of the walk area at once, without a path. False when there is none near.</summary>
    public bool Warp(Vector3 point)
    {
        if (!IsActiveAndEnabled || !Walking.Nearest(point, Walking.Reach, out Vector3 ground)) return false;
        Halt();
        Transform.Position = ground;
        Attach();
        return true;
    }

    protected internal override void OnEnabled()
    {
        Walking.Agents.Add(this);
        Attach();
    }

    protected internal override void OnDisabled()
    {
        Walking.Agents.Remove(this);
        Halt();
        IsOnArea = false;
    }

    internal void Move(WalkMap ground, float seconds)
    {
        if (!IsOnArea) Attach();
        if (!IsOnArea) return;
        _ = ground.Nearest(Walking.ToGround(Transform.Position), Scratch, out Vector2 at);
        if (HasPath && (isOffWay || version != Walking.Version || Vector2.Distance(at, Place) > LongestNudge)) FindAnew();
        isOffWay = false;
        Place = at;
        Desired = HasPath ? Head(ground, at, seconds) : Vector2.Zero;
        if (Desired == Vector2.Zero && Pace == Vector2.Zero) return;

        Vector2 change = Avoidance.Steer(this, ground) - Pace;
        float most = Acceleration * seconds;
        Pace += change.Length() <= most ? change : Vector2.Normalize(change) * most;
        if (!MovesTransform) return;

        // It slides along walls, but may walk out of a place that was closed round it.
        Vector2 to = at + (Pace * seconds);
        if (ground.IsOpen(at) && !ground.IsClear(at, to) && ground.Nearest(to, Walking.Reach, out to))
        {
            // A small push can put it beside a way that just passes a corner.
            Pace = (to - at) / seconds;
            isOffWay = true;
        }

        Transform.Position = Walking.ToWorld(to);
        Place = to;
    }

    void Attach()
    {
        IsOnArea = IsActiveAndEnabled && Walking.HasGround(Transform.Position);
        Place = Walking.ToGround(Transform.Position);
    }

    void FindAnew()
    {
        if (Walking.FindPath(Transform.Position, Destination, path)) SetOut();
        else ResetPath();
    }

    void SetOut()
    {
        version = Walking.Version;
        next = Math.Min(1, path.Count - 1);
        rests.Clear();
        for (int i = 0; i < path.Count; i++) rests.Add(0);
        for (int i = path.Count - 2; i >= 0; i--) rests[i] = rests[i + 1] + Vector2.Distance(path.Ground[i], path.Ground[i + 1]);
    }

    /// <summary>The speed towards the next corner in sight, slowing down to stand still at the end.</summary>
    Vector2 Head(WalkMap ground, Vector2 at, float seconds)
    {
        List<Vector2> corners = path.Ground;

        // It may step past a corner, but not turn before it: there the wall would stop it.
        const float AtCorner = 0.02f;
        while (next < corners.Count - 1 && (Vector2.Distance(at, corners[next]) < AtCorner || ground.IsClear(at, corners[next + 1])))
        {
            next++;
        }

        const float Still = 0.005f, Gentleness = 1.4f;
        float remaining = Remaining(at);
        if (remaining < MathF.Max(StoppingDistance, Still)) return Vector2.Zero;
        float speed = MathF.Min(Speed, MathF.Min(MathF.Sqrt(Gentleness * Acceleration * remaining), remaining / seconds));
        Vector2 way = corners[next] - at;
        return way == Vector2.Zero ? way : Vector2.Normalize(way) * speed;
    }

    float Remaining(Vector2 at) => Vector2.Distance(at, path.Ground[next]) + rests[next];
}
