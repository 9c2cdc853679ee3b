namespace Engine;

/// <summary>Several things that a camera keeps in view together. Those that are gone no longer count.</summary>
public sealed class TargetGroup : Component
{
    readonly List<(Transform Target, float Radius)> members = [];

    /// <param name="radius">How much room it needs round its middle.</param>
    public void Add(Transform target, float radius = 1) => members.Add((target, radius));

    public void Remove(Transform target) => members.RemoveAll(member => ReferenceEquals(member.Target, target));

    public void Clear() => members.Clear();

    /// <summary>A new list of its members, in the order in which they came.</summary>
    public List<Transform> List()
    {
        members.RemoveAll(static member => member.Target.IsDestroyed);
        return [.. members.Select(static member => member.Target)];
    }

    /// <summary>The box round all members, if there are any.</summary>
    internal Bounds? Measure()
    {
        Bounds? all = null;
        foreach ((Transform target, float radius) in members)
        {
            if (target.IsDestroyed) continue;
            Vector3 at = target.Position, reach = new(radius);
            Bounds one = new(at - reach, at + reach);
            all = all?.With(one) ?? one;
        }

        return all;
    }
}
