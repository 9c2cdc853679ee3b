/*
 * Gives the base class one world-space box: the setters only mark the shape stale, and Place
 * rebuilds it when bounds or parts are next asked for.
 */
namespace Engine;

public sealed class BoxCollider : Collider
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

    public Vector3 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = Vector3.One;

    private protected override void Place(in Matrix4x4 toWorld)
    {
        Vector3 x = Vector3.TransformNormal(new Vector3(Size.X / 2, 0, 0), toWorld);
        Vector3 y = Vector3.TransformNormal(new Vector3(0, Size.Y / 2, 0), toWorld);
        Vector3 z = Vector3.TransformNormal(new Vector3(0, 0, Size.Z / 2), toWorld);
        // One flat side still makes a plate, but with two Convex.Box could not derive the missing
        // directions.
        int flat = (x == Vector3.Zero ? 1 : 0) + (y == Vector3.Zero ? 1 : 0) + (z == Vector3.Zero ? 1 : 0);
        if (flat < 2) Put(Convex.Box(Vector3.Transform(Centre, toWorld), x, y, z));
    }
}
