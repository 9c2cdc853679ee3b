namespace Engine;

public static class Vectors
{
    /// <summary>As good as equal: closer than a hundred-thousandth.</summary>
    public static bool Near(this Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;

    public static bool Near(this Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-10f;

    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);

    public static Vector3 At(this Vector2 v, float z) => new(v, z);
}
