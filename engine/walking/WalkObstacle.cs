namespace Engine;

/// <summary>Cuts its shape out of the walk area while it is enabled; paths in use are found anew.</summary>
public sealed class WalkObstacle : Component
{
    int version;

    /// <summary>Its corners (x, z) round the place of its object.</summary>
    public required IReadOnlyList<Vector2> Outline { get; init; }

    protected internal override void OnEnabled()
    {
        Walking.Obstacles.Add(this);
        Walking.Change();
    }

    protected internal override void OnDisabled()
    {
        Walking.Obstacles.Remove(this);
        Walking.Change();
    }

    /// <summary>Whether its place has changed since the last time somebody asked.</summary>
    internal bool HasMoved()
    {
        _ = Transform.LocalToWorld;
        if (version == Transform.Version) return false;
        version = Transform.Version;
        return true;
    }
}
