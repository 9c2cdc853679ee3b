/*
 * Holds an indexed triangle mesh and gives the base class one flat part per triangle. SetMesh
 * checks and copies its input, and Place moves it into the world when next needed.
 */
namespace Engine;

/// <summary>Flat triangles without thickness: floors and walls. Rays meet both sides.</summary>
public sealed class MeshCollider : Collider
{
    Vector3[] corners = [];
    int[] triangles = [];

    /// <param name="triangleCorners">Three numbers of corners for each triangle.</param>
    public void SetMesh(ReadOnlySpan<Vector3> meshCorners, ReadOnlySpan<int> triangleCorners)
    {
        if (triangleCorners.Length % 3 != 0) throw new ArgumentException("Triangles have three corners.");
        foreach (int corner in triangleCorners)
        {
            // As uint, -1 becomes 4294967295, so one comparison catches both ends.
            if ((uint)corner >= meshCorners.Length) throw new ArgumentException($"There is no corner {corner}.");
        }

        // Stored only after every check, so a throw leaves the former mesh whole.
        corners = meshCorners.ToArray();
        triangles = triangleCorners.ToArray();
        Reshape();
    }

    private protected override void Place(in Matrix4x4 toWorld)
    {
        for (int i = 0; i < triangles.Length; i += 3)
        {
            Vector3 a = Vector3.Transform(corners[triangles[i]], toWorld);
            Vector3 b = Vector3.Transform(corners[triangles[i + 1]], toWorld);
            Vector3 c = Vector3.Transform(corners[triangles[i + 2]], toWorld);
            // Without area there is no normal, and Face would be NaN.
            if (Vector3.Cross(b - a, c - a) != Vector3.Zero) Put(Convex.Triangle(a, b, c));
        }
    }
}
