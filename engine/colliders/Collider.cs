namespace Engine;

/// <summary>A solid shape in the house: rays find it, bodies fall on it, and as a trigger it notices who comes.</summary>
public abstract class Collider : Component
{
    internal static readonly List<Collider> All = [];

    readonly List<Collider> ignored = [];
    Convex[] parts = [];
    int partCount;
    Bounds bounds;
    int version = -1;
    Transform? place;

    /// <summary>Bodies pass through; overlaps are reported.</summary>
    public bool IsTrigger { get; set; }

    public Bounds WorldBounds
    {
        get
        {
            Settle();
            return bounds;
        }
    }

    /// <summary>The body that it belongs to, on its own object or above.</summary>
    public Body? Body => Owner.GetInParents<Body>();

    /// <summary>Whom a touch concerns: the body's object when there is one, else its own.</summary>
    public SceneObject Object => Body?.Owner ?? Owner;

    /// <summary>What it is made of; one without size has no parts.</summary>
    internal ReadOnlySpan<Convex> Parts
    {
        get
        {
            Settle();
            return parts.AsSpan(0, partCount);
        }
    }

    protected internal override void OnEnabled() => All.Add(this);

    protected internal override void OnDisabled() => All.Remove(this);

    internal void Ignore(Collider other) => ignored.Add(other);

    internal bool Ignores(Collider other) => ignored.Contains(other);

    /// <summary>Its shape has changed.</summary>
    private protected void Reshape() => version = -1;

    /// <summary>Works out its parts in the world with <see cref="Put"/>.</summary>
    private protected abstract void Place(in Matrix4x4 toWorld);

    private protected void Put(in Convex part)
    {
        if (partCount == parts.Length) Array.Resize(ref parts, partCount + 1);
        parts[partCount++] = part;
    }

    void Settle()
    {
        Transform transform = place ??= Transform;
        ref readonly Matrix4x4 toWorld = ref transform.LocalToWorld;
        if (version == transform.Version) return;
        version = transform.Version;
        partCount = 0;
        Place(toWorld);
        bounds = new Bounds(toWorld.Translation, toWorld.Translation);
        for (int i = 0; i < partCount; i++) bounds = i == 0 ? parts[i].Bounds() : bounds.With(parts[i].Bounds());
    }
}
