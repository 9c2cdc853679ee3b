/*
 * A circle is a single corner at Centre, widened by Reach.
 */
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
            // The corner stays; setting it again makes the cached bounds follow the radius.
            SetCorners(Centre);
        }
    } = 0.5f;

    internal override float Reach(Vector3 worldScale) => Radius * MathF.Max(MathF.Abs(worldScale.X), MathF.Abs(worldScale.Y));
}
