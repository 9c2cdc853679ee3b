namespace Engine;

/// <summary>A surface of triangles, set at run time. It can also serve as a collider.</summary>
public sealed class Mesh : Destroyable
{
    Vector3[] vertices = [];

    public Vector3[] Vertices
    {
        get => vertices;
        set
        {
            vertices = value;
            Version++;
        }
    }

    /// <summary>One for each vertex; beyond 0 to 1 a repeating texture goes on.</summary>
    public Vector2[] Uvs { get; set; } = [];

    /// <summary>Three vertex numbers for each triangle.</summary>
    public int[] Triangles { get; set; } = [];

    /// <summary>Changes with the vertices.</summary>
    public int Version { get; private set; }

    /// <summary>An upright rectangle with its texture once over it.</summary>
    public static Mesh Rectangle(Rect rect) => new()
    {
        Vertices = [new(rect.Min, 0), new(rect.X + rect.Width, rect.Y, 0), new(rect.Max, 0), new(rect.X, rect.Y + rect.Height, 0)],
        Uvs = [Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY],
        Triangles = [0, 1, 2, 0, 2, 3],
    };
}
