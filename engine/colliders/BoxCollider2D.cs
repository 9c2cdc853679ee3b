/*
 * Keeps a flat box as four corners, which Shape hands to SetCorners whenever a setter runs.
 */
namespace Engine;

public sealed class BoxCollider2D : Collider2D
{
    /// <summary>
    /// An initializer would skip the setter and leave no corners.
    /// </summary>
    public BoxCollider2D() => Size = Vector2.One;

    public Vector2 Centre
    {
        get;
        set
        {
            field = value;
            Shape();
        }
    }

    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            Shape();
        }
    }

    void Shape()
    {
        Vector2 half = Size / 2, across = new(half.X, -half.Y);
        SetCorners(Centre - half, Centre + across, Centre + half, Centre - across);
    }
}
