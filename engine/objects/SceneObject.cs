namespace Engine;

/// <summary>Something in a scene: a place in the hierarchy that carries components.</summary>
public sealed class SceneObject : Destroyable
{
    readonly List<Component> components = [];
    bool isMarked;

    /// <param name="rect">Gives it a <see cref="RectTransform"/>, as elements of a canvas need.</param>
    public SceneObject(string name, SceneObject? parent = null, bool active = true, bool rect = false)
    {
        Name = name;
        IsActive = active;
        Transform = rect ? new RectTransform() : new Transform();
        Transform.Attach(this);
        components.Add(Transform);
        if (parent is not null)
        {
            parent.Demand();
            Layer = parent.Layer;
            Transform.Join(parent.Transform);
        }
        else
        {
            Lifecycle.Roots.Add(this);
        }

        IsActiveInHierarchy = active && (parent is null || parent.IsActiveInHierarchy);
        Lifecycle.Arrive(Transform);
    }

    public string Tag { get; set; } = "";

    public int Layer { get; set; }

    /// <summary>Its own flag; <see cref="IsActiveInHierarchy"/> also asks all its ancestors.</summary>
    public bool IsActive { get; private set; }

    public bool IsActiveInHierarchy { get; private set; }

    /// <summary>It stays when the scene changes.</summary>
    public bool IsKept { get; private set; }

    /// <summary>It goes on, with all below it, while <see cref="World.IsResting"/>.</summary>
    public bool NeverRests { get; set; }

    public Transform Transform { get; }

    /// <summary>The transform of an element of a canvas; an error on other objects.</summary>
    public RectTransform RectTransform => (RectTransform)Transform;

    internal IReadOnlyList<Component> Components => components;

    internal bool Rests
    {
        get
        {
            if (!World.IsResting) return false;
            for (SceneObject? o = this; o is not null; o = o.Transform.Parent?.Owner)
            {
                if (o.NeverRests) return false;
            }

            return true;
        }
    }

    internal override bool IsMarked
    {
        get
        {
            for (SceneObject? o = this; o is not null; o = o.Transform.Parent?.Owner)
            {
                if (o.isMarked || o.IsDestroyed) return true;
            }

            return false;
        }
    }

    /// <summary>The active object with this name, or below it by path: "House/Kitchen/fridge".</summary>
    public static SceneObject? Find(string path)
    {
        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        foreach (SceneObject root in Lifecycle.Roots)
        {
            if (root.FindActive(first) is not { } found) continue;
            return slash < 0 ? found : found.Child(path[(slash + 1)..]);
        }

        return null;
    }

    public SceneObject? Child(string path)
    {
        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            SceneObject child = Transform[i].Owner;
            if (child.Name == first) return slash < 0 ? child : child.Child(path[(slash + 1)..]);
        }

        return null;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Puts a component on this object. It wakes inside the call when the object is active and no build runs.</summary>
    public T Add<T>(T component) where T : Component
    {
        Demand();
        component.Attach(this);
        components.Add(component);
        Lifecycle.Arrive(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (Component component in components)
        {
            if (component is T found && !component.IsDestroyed) return found;
        }

        return null;
    }

    public void GetAll<T>(List<T> into) where T : class
    {
        foreach (Component component in components)
        {
            if (component is T found && !component.IsDestroyed) into.Add(found);
        }
    }

    public List<T> GetAll<T>() where T : class
    {
        List<T> found = [];
        GetAll(found);
        return found;
    }

    /// <summary>The first on this object or below it, in hierarchy order.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActiveInHierarchy) return null;
        if (Get<T>() is { } own) return own;
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform[i].Owner.GetInChildren<T>(includeInactive) is { } found) return found;
        }

        return null;
    }

    public void GetAllInChildren<T>(List<T> into, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActiveInHierarchy) return;
        GetAll(into);
        for (int i = 0; i < Transform.ChildCount; i++) Transform[i].Owner.GetAllInChildren(into, includeInactive);
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        GetAllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first on this object or the nearest ancestor that has one.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (SceneObject? o = this; o is not null; o = o.Transform.Parent?.Owner)
        {
            if (o.Get<T>() is { } found) return found;
        }

        return null;
    }

    public void SetActive(bool active)
    {
        Demand();
        if (IsActive == active) return;
        IsActive = active;
        RefreshActive();
    }

    /// <summary>Keeps this top-level object, with all below it, when the scene changes.</summary>
    public void KeepAcrossScenes()
    {
        if (Transform.Parent is not null) Log.Error($"\"{Name}\" has a parent: only top-level objects can be kept.");
        else IsKept = true;
    }

    /// <summary>The object lives on until the end of the frame, or of the frame after so many seconds of game time.</summary>
    public void Destroy(float after = 0)
    {
        if (IsDestroyed || isMarked) return;
        if (after > 0)
        {
            DelayedCalls.Destroy(this, after);
            return;
        }

        isMarked = true;
        Lifecycle.DestroyLater(this);
    }

    /// <summary>Gone when the call returns, its callbacks included.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed) return;
        isMarked = true;
        List<Component> all = Lifecycle.Borrow();
        Collect(all);
        foreach (Component component in all) component.Retire();
        foreach (Component component in all)
        {
            if (!component.IsDestroyed) component.Bury();
        }

        foreach (Component component in all)
        {
            component.IsDestroyed = component.Owner.IsDestroyed = true;

            // Whoever was taken out of this tree by one of those callbacks goes all the same.
            if (component is Transform { Parent: null }) Lifecycle.Roots.Remove(component.Owner);
        }

        Lifecycle.Return(all);
        if (Transform.Parent is not null) Transform.Leave();
    }

    internal void Forget(Component component) => components.Remove(component);

    /// <summary>All components of this object and below it, parents first.</summary>
    internal void Collect(List<Component> into)
    {
        into.AddRange(components);
        for (int i = 0; i < Transform.ChildCount; i++) Transform[i].Owner.Collect(into);
    }

    /// <summary>Brings the active flag of the whole subtree up to date, with the wakes and notices that follow from it.</summary>
    internal void RefreshActive()
    {
        List<Component> changed = Lifecycle.Borrow();
        Spread(Transform.Parent is null || Transform.Parent.Owner.IsActiveInHierarchy, changed);
        if (changed.Count > 0 && IsActiveInHierarchy)
        {
            Lifecycle.Activate(changed);
        }
        else
        {
            foreach (Component component in changed)
            {
                component.RefreshLive();
                component.StopAllRoutines();
            }
        }

        Lifecycle.Return(changed);
    }

    void Spread(bool parentActive, List<Component> changed)
    {
        bool active = IsActive && parentActive;
        if (active == IsActiveInHierarchy) return;
        IsActiveInHierarchy = active;
        changed.AddRange(components);
        for (int i = 0; i < Transform.ChildCount; i++) Transform[i].Owner.Spread(active, changed);
    }

    SceneObject? FindActive(string name)
    {
        if (!IsActiveInHierarchy) return null;
        if (Name == name) return this;
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform[i].Owner.FindActive(name) is { } found) return found;
        }

        return null;
    }

    void Demand()
    {
        if (IsDestroyed) throw new InvalidOperationException($"\"{Name}\" has been destroyed.");
    }
}
