namespace Engine;

/// <summary>Where a query met a 3D collider.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, float Distance)
{
    /// <summary>The body's object when the collider has one, else the collider's own.</summary>
    public SceneObject Object => Collider.Object;
}
