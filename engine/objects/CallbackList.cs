namespace Engine;

/// <summary>The components that have one kind of per-frame callback, in the order in which they are called.</summary>
sealed class CallbackList(Func<Component, int> order, Action<Component> call)
{
    readonly List<Component> members = [];
    readonly List<Component> arrivals = [];

    /// <summary>A new member is called from the next run on.</summary>
    public void Add(Component component) => arrivals.Add(component);

    public void Run()
    {
        if (arrivals.Count > 0) Join();
        Run(members);
    }

    /// <summary>Only some, who have missed their turn.</summary>
    public void RunLate(List<Component> some)
    {
        Sort(some);
        Run(some);
    }

    public void Compact()
    {
        members.RemoveAll(static component => component.IsDestroyed);
        arrivals.RemoveAll(static component => component.IsDestroyed);
    }

    void Run(List<Component> some)
    {
        for (int i = 0; i < some.Count; i++)
        {
            Component component = some[i];
            if (!component.IsActiveAndEnabled || !component.HasStarted || component.Owner.Rests) continue;
            try { call(component); }
            catch (Exception e) { Log.Exception(e, component, call.Method.Name); }
        }
    }

    void Join()
    {
        members.AddRange(arrivals);
        arrivals.Clear();
        Sort(members);
    }

    void Sort(List<Component> some) => some.Sort((a, b) =>
    {
        int byOrder = order(a).CompareTo(order(b));
        return byOrder != 0 ? byOrder : a.InstanceId.CompareTo(b.InstanceId);
    });
}
