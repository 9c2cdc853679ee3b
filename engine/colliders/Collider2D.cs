namespace Engine;

/// <summary>A flat shape in the picture plane: it takes taps and marks areas.</summary>
public abstract class Collider2D : Component
{
    internal static readonly List<Collider2D> All = [];

    Vector2[] corners = [];
    Vector2[] placed = [];
    Bounds bounds;
    int version = -1;
    Transform? place;

    public bool IsTrigger { get; set; }

    /// <summary>The box round it in the world, flat at the object's depth.</summary>
    public Bounds WorldBounds
    {
        get
        {
            Settle();
            return bounds;
        }
    }

    /// <summary>Its corners in the world, up to date after <see cref="WorldBounds"/>.</summary>
    private protected ReadOnlySpan<Vector2> Placed => placed;

    protected internal override void OnEnabled() => All.Add(this);

    protected internal override void OnDisabled() => All.Remove(this);

    internal virtual bool Contains(Vector2 point) => Polygon.Contains(placed, point);

    internal virtual bool Touches(Vector2 min, Vector2 max) => Polygon.Touches(placed, min, max);

    private protected void SetCorners(params ReadOnlySpan<Vector2> local)
    {
        if (corners.Length != local.Length) (corners, placed) = (new Vector2[local.Length], new Vector2[local.Length]);
        local.CopyTo(corners);
        version = -1;
    }

    /// <summary>How far it reaches beyond its corners.</summary>
    private protected virtual float Reach(Vector3 worldScale) => 0;

    void Settle()
    {
        Transform transform = place ??= Transform;
        ref readonly Matrix4x4 toWorld = ref transform.LocalToWorld;
        if (version == transform.Version) return;
        version = transform.Version;
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        for (int i = 0; i < corners.Length; i++)
        {
            placed[i] = Vector2.Transform(corners[i], toWorld);
            min = Vector2.Min(min, placed[i]);
            max = Vector2.Max(max, placed[i]);
        }

        Vector2 reach = new(Reach(transform.WorldScale));
        float depth = toWorld.M43;
        bounds = new Bounds((min - reach).At(depth), (max + reach).At(depth));
    }
}
