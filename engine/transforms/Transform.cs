namespace Engine;

/// <summary>Where an object stands, how it is turned and how large it is, and what stands below it. Every object has one.</summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    Vector3 localPosition;
    Vector3 localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 localToWorld = Matrix4x4.Identity;
    bool isStale = true;

    public Transform? Parent { get; private set; }

    public int ChildCount => children.Count;

    public Transform this[int index] => children[index];

    public Transform Root
    {
        get
        {
            Transform root = this;
            while (root.Parent is { } parent) root = parent;
            return root;
        }
    }

    /// <summary>The place among the parent's children; the last one is drawn on top in a canvas.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.OnChildrenChanged();
        }
    }

    public Vector3 LocalPosition
    {
        get
        {
            SettleLayout();
            return localPosition;
        }
        set
        {
            OnLocalPositionSet(value);
            localPosition = value;
            Touch();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            Touch();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Touch();
        }
    }

    /// <summary>Degrees round the local forward axis, the usual way to turn in a flat picture; read back 0 to 360.</summary>
    public float LocalAngle
    {
        get => Angles.Wrap(float.RadiansToDegrees(2 * MathF.Atan2(localRotation.Z, localRotation.W)));
        set
        {
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(value) / 2);
            localRotation = new Quaternion(0, 0, sin, cos);
            Touch();
        }
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Quaternion.Normalize(Parent.Rotation * localRotation);
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 EulerAngles
    {
        get => Angles.ToEuler(Rotation);
        set => Rotation = Angles.FromEuler(value);
    }

    /// <summary>The size that it and its ancestors add up to.</summary>
    public Vector3 WorldScale => Parent is null ? localScale : Parent.WorldScale * localScale;

    /// <summary>Changes whenever the world placement has; read it after <see cref="LocalToWorld"/>.</summary>
    public int Version { get; private set; }

    /// <summary>Called when its world placement changes, once until that has been read again.</summary>
    internal Action? Moved { get; set; }

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (isStale) Refresh();
            return ref localToWorld;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 ToLocal(Vector3 world)
    {
        Matrix4x4 m = LocalToWorld;
        if (Matrix4x4.Invert(m, out Matrix4x4 inverse)) return Vector3.Transform(world, inverse);

        // Windows are flat: they open to a depth of 0.
        m.M33 = 1;
        return Matrix4x4.Invert(m, out inverse) ? Vector3.Transform(world, inverse) : world - Position;
    }

    /// <summary>Puts it below another one, or at the top level.</summary>
    /// <param name="keepWorld">It stays where it is in the world; else its local values are kept.</param>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (ReferenceEquals(parent, Parent)) return;
        for (Transform? t = parent; t is not null; t = t.Parent)
        {
            if (ReferenceEquals(t, this)) throw new InvalidOperationException($"\"{Name}\" can't stand below itself.");
        }

        Vector3 position = Position, scale = WorldScale;
        Quaternion rotation = Rotation;
        if (Parent is null) Lifecycle.Roots.Remove(Owner);
        else Leave();
        if (parent is null) Lifecycle.Roots.Add(Owner);
        else Join(parent);
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            Vector3 around = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new Vector3(Share(scale.X, around.X), Share(scale.Y, around.Y), Share(scale.Z, around.Z));
        }

        Touch();
        Owner.RefreshActive();
    }

    public void SetAsFirst() => SiblingIndex = 0;

    public void SetAsLast() => SiblingIndex = int.MaxValue;

    internal void Join(Transform parent)
    {
        Parent = parent;
        parent.children.Add(this);
        parent.OnChildrenChanged();
        OnParentChanged();
    }

    internal void Leave()
    {
        Parent!.children.Remove(this);
        Parent.OnChildrenChanged();
        Parent = null;
        OnParentChanged();
    }

    /// <summary>The world placement must be worked out anew, for this one and all below it.</summary>
    protected internal void Touch()
    {
        if (isStale) return;
        isStale = true;
        foreach (Transform child in children) child.Touch();
        Moved?.Invoke();
    }

    /// <summary>A place that a layout decides is brought up to date before it is read.</summary>
    private protected virtual void SettleLayout() { }

    private protected virtual void OnLocalPositionSet(Vector3 position) { }

    private protected virtual void OnChildrenChanged() { }

    private protected virtual void OnParentChanged() { }

    /// <summary>For layouts: moves without asking back.</summary>
    private protected void Place(Vector3 position)
    {
        if (localPosition == position) return;
        localPosition = position;
        Touch();
    }

    static float Share(float whole, float around) => around == 0 ? whole : whole / around;

    void Refresh()
    {
        SettleLayout();
        Quaternion q = localRotation;
        ref Matrix4x4 m = ref localToWorld;
        if (q.X == 0 && q.Y == 0)
        {
            // Turned in the picture plane only, as nearly everything is.
            float sin = 2 * q.Z * q.W, cos = 1 - (2 * q.Z * q.Z);
            m = new Matrix4x4(
                cos * localScale.X, sin * localScale.X, 0, 0,
                -sin * localScale.Y, cos * localScale.Y, 0, 0,
                0, 0, localScale.Z, 0,
                localPosition.X, localPosition.Y, localPosition.Z, 1);
        }
        else
        {
            m = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(q);
            m.Translation = localPosition;
        }

        if (Parent is not null) m *= Parent.LocalToWorld;
        isStale = false;
        Version++;
    }
}
