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
        for (int i = 0; i < members.Count; i++)
        {
            Component component = members[i];
            if (!component.IsActiveAndEnabled || !component.HasStarted || component.Owner.Rests) continue;
            try { call(component); }
            catch (Exception e) { Log.Exception(e, component, call.Method.Name); }
        }
    }

    public void Compact()
    {
        members.RemoveAll(static component => component.IsDestroyed);
        arrivals.RemoveAll(static component => component.IsDestroyed);
    }

    void Join()
    {
        members.AddRange(arrivals);
        arrivals.Clear();
        members.Sort((a, b) =>
        {
            int byOrder = order(a).CompareTo(order(b));
            return byOrder != 0 ? byOrder : a.InstanceId.CompareTo(b.InstanceId);
        });
    }
}
