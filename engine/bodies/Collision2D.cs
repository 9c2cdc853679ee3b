namespace Engine;

/// <summary>What a 2D body has run into.</summary>
/// <param name="Speed">How fast the two came together.</param>
/// <param name="Impulse">How hard the blow was.</param>
public readonly record struct Collision2D(Collider2D Collider, float Speed, float Impulse)
{
    public SceneObject Object => Collider.Owner;

    public string Tag => Collider.Owner.Tag;
}
