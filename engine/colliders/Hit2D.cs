namespace Engine;

/// <summary>Where a ray or a moving ball met a 2D collider.</summary>
/// <param name="Place">The end of the ray, or where the ball's middle is then.</param>
/// <param name="Normal">Away from what it met.</param>
public readonly record struct Hit2D(Collider2D Collider, Vector2 Place, Vector2 Normal, float Distance)
{
    /// <summary>The body's object when the collider has one, else the collider's own.</summary>
    public SceneObject Object => Collider.Object;
}
