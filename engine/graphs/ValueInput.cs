namespace Engine;

/// <summary>Something that a node has to know. What it is connected to is asked each time.</summary>
public abstract class ValueInput : Port
{
    private protected ValueInput(string key)
        : base(key) { }

    /// <summary>Nothing stands in when it is not connected.</summary>
    public abstract bool IsRequired { get; }

    public bool IsConnected => Source is not null;

    private protected Func<Flow, object?>? Source { get; private set; }

    public void ConnectTo(Func<Flow, object?> source) => Source = source;

    /// <summary>Always this value.</summary>
    public void ConnectTo(object? value) => Source = _ => value;

    public void ConnectTo(ValueOutput output) => Source = flow => flow.Read(output);
}

/// <inheritdoc/>
public sealed class ValueInput<T> : ValueInput
{
    readonly T standard;

    internal ValueInput(string key, bool isRequired, T standard)
        : base(key) => (IsRequired, this.standard) = (isRequired, standard);

    public override bool IsRequired { get; }

    public T Read(Flow flow)
    {
        if (Source is null) return IsRequired ? throw new GraphError($"\"{Key}\" has no value") : standard;
        return Source(flow) switch
        {
            T value => value,
            SceneObject value when Find(value) is { } part => part,
            Component value when value.Owner is T owner => owner,
            Component value when Find(value.Owner) is { } part => part,
            object value when value.IsAlive() => throw new GraphError($"\"{Key}\" takes no {value.GetType().Name}"),
            _ => default(T) is null ? default! : throw new GraphError($"\"{Key}\" is empty"),
        };

        // An object stands for what it carries.
        static T? Find(SceneObject value)
        {
            if (value == null || !typeof(Component).IsAssignableFrom(typeof(T))) return default;
            foreach (Component component in value.Components)
            {
                if (component is T part && component != null) return part;
            }

            return default;
        }
    }
}
