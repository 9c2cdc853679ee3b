namespace Engine;

public sealed class CircleCollider2D : Collider2D
{
    public CircleCollider2D() => SetCorners(Vector2.Zero);

    public Vector2 Centre
    {
        get;
        set
        {
            field = value;
            SetCorners(value);
        }
    }

    public float Radius
    {
        get;
        set
        {
            field = value;
            SetCorners(Centre);
        }
    } = 0.5f;

    internal override bool Contains(Vector2 point) => Vector2.Distance(Placed[0], point) <= Reach(Transform.WorldScale);

    internal override bool Touches(Vector2 min, Vector2 max) => Contains(Vector2.Clamp(Placed[0], min, max));

    private protected override float Reach(Vector3 worldScale) => Radius * MathF.Max(MathF.Abs(worldScale.X), MathF.Abs(worldScale.Y));
}
