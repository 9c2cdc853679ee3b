namespace Engine;

public sealed class SphereCollider : Collider
{
    public Vector3 Centre
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    public float Radius
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = 0.5f;

    private protected override void Place(in Matrix4x4 toWorld)
    {
        Vector3 scale = Vector3.Abs(Transform.WorldScale);
        float radius = Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        if (radius > 0) Put(Convex.Ball(Vector3.Transform(Centre, toWorld), radius));
    }
}
