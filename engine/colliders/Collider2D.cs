namespace Engine;

/// <summary>
/// A flat shape in the picture plane: it takes taps and marks areas. Below a <see cref="Body2D"/> it is also what others bump into.
/// </summary>
public abstract class Collider2D : Component
{
    internal static readonly List<Collider2D> All = [];

    Vector2[] corners = [];
    Vector2[] placed = [];
    Bounds bounds;
    int version = -1;
    Transform? place;

    /// <summary>Bodies pass through; overlaps are reported.</summary>
    public bool IsTrigger
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    /// <summary>The box round it in the world, flat at the object's depth.</summary>
    public Bounds WorldBounds
    {
        get
        {
            Settle();
            return bounds;
        }
    }

    /// <summary>The body that it belongs to, on its own object or above.</summary>
    public Body2D? Body => Owner.GetInParents<Body2D>();

    /// <summary>Whom a touch concerns: the body's object when there is one, else its own.</summary>
    public SceneObject Object => Body?.Owner ?? Owner;

    /// <summary>Its corners as they were given.</summary>
    internal ReadOnlySpan<Vector2> Corners => corners;

    internal virtual bool IsClosed => true;

    /// <summary>Its shape in the world.</summary>
    internal Outline Outline
    {
        get
        {
            Settle();
            return new Outline(placed, IsClosed, Reach(Transform.WorldScale));
        }
    }

    /// <summary>Whether the two share a point, however deep in the picture they are.</summary>
    public bool Touches(Collider2D other) => WorldBounds.TouchesFlat(other.WorldBounds) && Outline.Overlaps(other.Outline);

    /// <summary>How far it reaches beyond its corners.</summary>
    internal virtual float Reach(Vector3 worldScale) => 0;

    protected internal override void OnEnabled()
    {
        All.Add(this);
        Body?.Reshape();
    }

    protected internal override void OnDisabled()
    {
        All.Remove(this);
        Body?.Reshape();
    }

    private protected void SetCorners(params ReadOnlySpan<Vector2> local)
    {
        if (corners.Length != local.Length) (corners, placed) = (new Vector2[local.Length], new Vector2[local.Length]);
        local.CopyTo(corners);
        version = -1;
        Reshape();
    }

    void Reshape()
    {
        if (IsActiveAndEnabled) Body?.Reshape();
    }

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
