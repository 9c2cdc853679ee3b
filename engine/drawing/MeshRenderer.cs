namespace Engine;

/// <summary>Shows a mesh with the texture "_MainTex" of its material, repeated as the material's tiling says.</summary>
public sealed class MeshRenderer : Renderer, IColoured
{
    Mesh? mesh;
    Vector2[] corners = [];
    Bounds bounds;
    int meshVersion = -1, transformVersion = -1;

    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            meshVersion = -1;
        }
    }

    public Colour Colour { get; set; } = Colour.White;

    public override Bounds WorldBounds
    {
        get
        {
            Settle();
            return bounds;
        }
    }

    protected internal override void Draw(DrawList list)
    {
        Material material = SharedMaterial;
        if (mesh is null || mesh.Triangles.Length == 0 || material.GetTexture("_MainTex") is not { } texture) return;
        Settle();
        Vector4 tiling = material.GetVector("_MainTex_ST");
        if (tiling == Vector4.Zero) tiling = new Vector4(1, 1, 0, 0);
        uint colour = (Colour * material.Colour).Packed();
        int[] triangles = mesh.Triangles;
        Span<Vertex> v = list.Quads(triangles.Length / 3, texture, material);
        for (int t = 0, to = 0; t < triangles.Length; t += 3, to += 4)
        {
            for (int c = 0; c < 3; c++)
            {
                int i = triangles[t + c];
                Vector2 uv = mesh.Uvs.Length > i ? mesh.Uvs[i] : default;
                v[to + c] = new Vertex(
                    corners[i].X, corners[i].Y, (uv.X * tiling.X) + tiling.Z, (uv.Y * tiling.Y) + tiling.W, colour, texture.Page);
            }

            v[to + 3] = v[to + 2];
        }
    }

    void Settle()
    {
        ref readonly Matrix4x4 m = ref Transform.LocalToWorld;
        if (mesh is null || (mesh.Version == meshVersion && Transform.Version == transformVersion)) return;
        meshVersion = mesh.Version;
        transformVersion = Transform.Version;
        if (corners.Length != mesh.Vertices.Length) corners = new Vector2[mesh.Vertices.Length];
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (int i = 0; i < corners.Length; i++)
        {
            Vector3 at = Vector3.Transform(mesh.Vertices[i], m);
            corners[i] = new Vector2(at.X, at.Y);
            min = Vector3.Min(min, at);
            max = Vector3.Max(max, at);
        }

        bounds = corners.Length == 0 ? default : new Bounds(min, max);
    }
}
