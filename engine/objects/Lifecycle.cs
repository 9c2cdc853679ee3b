namespace Engine;

/// <summary>Keeps who is waiting to wake, to start and to go, and who is called every frame.</summary>
static class Lifecycle
{
    public static readonly List<SceneObject> Roots = [];
    public static readonly CallbackList PhysicsSteps = new(static component => 0, static component => component.PhysicsStep());
    public static readonly CallbackList Updates = new(
        static component => component.Kind.Order.Update, static component => component.Update());
    public static readonly CallbackList Animations = new(
        static component => component.AnimateOrder, static component => component.Animate());
    public static readonly CallbackList LateUpdates = new(
        static component => component.Kind.Order.LateUpdate, static component => component.LateUpdate());

    static readonly PriorityQueue<Component, (int Order, int Id)> starts = new();
    static readonly Stack<List<Component>> spareLists = new();
    static readonly List<Destroyable> leaving = [];
    static readonly List<Component> latecomers = [];
    static List<Component>? arrivals;

    /// <summary>What is made inside wakes together at its end, by the order table, instead of one by one.</summary>
    public static T Build<T>(Func<T> build)
    {
        List<Component>? outer = arrivals;
        List<Component> inner = arrivals = Borrow();
        T result;
        try
        {
            result = build();
        }
        finally
        {
            arrivals = outer;
        }

        if (outer is not null) outer.AddRange(inner);
        else Activate(inner);
        Return(inner);
        return result;
    }

    public static void Arrive(Component component)
    {
        if (arrivals is not null) arrivals.Add(component);
        else if (component.Owner.IsActiveInHierarchy) component.BecomeActive();
    }

    /// <summary>Wakes and enables, by the order table; each may still switch off those that come later.</summary>
    public static void Activate(List<Component> components)
    {
        if (arrivals is not null)
        {
            arrivals.AddRange(components);
            return;
        }

        components.Sort(static (a, b) =>
        {
            int byOrder = a.Kind.Order.Wake.CompareTo(b.Kind.Order.Wake);
            return byOrder != 0 ? byOrder : a.InstanceId.CompareTo(b.InstanceId);
        });
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (!component.IsDestroyed && component.Owner.IsActiveInHierarchy) component.BecomeActive();
        }
    }

    /// <summary>Called whenever a component becomes active: it joins the lists of those that are called, and starts soon.</summary>
    public static void Enlist(Component component)
    {
        ComponentKind kind = component.Kind;
        if (!component.HasStarted) starts.Enqueue(component, (kind.Order.Start, component.InstanceId));
        if (component.IsListed) return;
        component.IsListed = true;
        if (kind.HasPhysicsStep) PhysicsSteps.Add(component);
        if (kind.HasUpdate) Updates.Add(component);
        if (kind.HasAnimate) Animations.Add(component);
        if (kind.HasLateUpdate) LateUpdates.Add(component);
        if (kind.HasTrigger) Bodies.AddWatcher(component);
        if (kind.HasTrigger2D) Bodies2D.AddWatcher(component);
    }

    /// <summary>The pending starts, always the lowest number first; those made meanwhile join in.</summary>
    /// <param name="animated">Gets those that will be animated.</param>
    public static void RunStarts(List<Component>? animated = null)
    {
        while (starts.TryDequeue(out Component? component, out _))
        {
            if (!component.IsActiveAndEnabled || component.HasStarted || component.IsMarked) continue;
            component.BeginStart();
            if (component.Kind.HasAnimate) animated?.Add(component);
        }
    }

    /// <summary>
    /// Starts those that have come since the others were animated, and animates them too: else they would be seen for a frame as they were
    /// built, at rest and in full size.
    /// </summary>
    public static void RunLateStarts()
    {
        RunStarts(latecomers);
        if (latecomers.Count == 0) return;
        Animations.RunLate(latecomers);
        latecomers.Clear();
    }

    public static void DestroyLater(Destroyable what) => leaving.Add(what);

    /// <summary>The end of a frame: what was marked goes, with all that its going takes along.</summary>
    public static void RunDestroys()
    {
        for (int i = 0; i < leaving.Count; i++)
        {
            if (leaving[i] is SceneObject sceneObject) sceneObject.DestroyNow();
            else ((Component)leaving[i]).DestroyNow();
        }

        if (leaving.Count > 0) ForgetDestroyed();
    }

    /// <summary>Every active component that wants to know of pauses and of the end, in wake order.</summary>
    public static List<Component> PauseListeners()
    {
        List<Component> all = [];
        foreach (SceneObject root in Roots) root.Collect(all);
        all.RemoveAll(static component => !component.Kind.HasPause || !component.HasWoken || !component.Owner.IsActiveInHierarchy);
        return [.. all.OrderBy(static component => component.Kind.Order.Wake).ThenBy(static component => component.InstanceId)];
    }

    public static void DestroyAll(bool keptToo)
    {
        for (int i = 0; i < Roots.Count;)
        {
            if (keptToo || !Roots[i].IsKept) Roots[i].DestroyNow();
            else i++;
        }

        RunDestroys();
        ForgetDestroyed();
    }

    public static List<Component> Borrow() => spareLists.TryPop(out List<Component>? list) ? list : [];

    public static void Return(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }

    static void ForgetDestroyed()
    {
        leaving.Clear();
        PhysicsSteps.Compact();
        Updates.Compact();
        Animations.Compact();
        LateUpdates.Compact();
        Bodies.Compact();
        Bodies2D.Compact();
    }
}
