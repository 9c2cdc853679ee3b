namespace Engine;

/// <summary>Base of everything that can be destroyed. Once it is, every reference to it equals null.</summary>
public abstract class Destroyable
{
    static int lastId;

    public int InstanceId { get; } = ++lastId;

    public virtual string Name { get; set; } = "";

    internal bool IsDestroyed { get; set; }

    /// <summary>True from the call that destroys it, while references still count as present until the end of the frame.</summary>
    internal virtual bool IsMarked => IsDestroyed;

    public static bool operator ==(Destroyable? left, Destroyable? right) =>
        ReferenceEquals(left, right) || ((left is null || left.IsDestroyed) && (right is null || right.IsDestroyed));

    public static bool operator !=(Destroyable? left, Destroyable? right) => !(left == right);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => InstanceId;

    public override string ToString() => $"{GetType().Name} \"{Name}\"{(IsDestroyed ? " (destroyed)" : "")}";
}
