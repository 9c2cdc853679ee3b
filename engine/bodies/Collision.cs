namespace Engine;

/// <summary>What a body touches.</summary>
public readonly record struct Collision(Collider Collider)
{
    public SceneObject Object => Collider.Owner;

    public string Tag => Collider.Owner.Tag;
}
