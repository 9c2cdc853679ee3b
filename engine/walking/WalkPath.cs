namespace Engine;

public enum PathState
{
    Complete,

    /// <summary>The target is cut off: the path ends at the corner nearest to it.</summary>
    Partial,

    Invalid,
}

/// <summary>The shortest way to a point of the walk area. One can be used again and again.</summary>
public sealed class WalkPath
{
    public PathState State { get; internal set; } = PathState.Invalid;

    public int Count => Ground.Count;

    internal List<Vector2> Ground { get; } = [];

    /// <summary>Its corners, from the start to the end.</summary>
    public Vector3 this[int index] => Walking.ToWorld(Ground[index]);

    internal void CopyFrom(WalkPath other)
    {
        Ground.Clear();
        Ground.AddRange(other.Ground);
        State = other.State;
    }
}
