namespace Engine;

/// <summary>Nodes, how they are connected, and what they share by name. Each run needs one of its own.</summary>
public sealed class Graph
{
    readonly Dictionary<string, object?> variables = new(StringComparer.Ordinal);
    readonly Dictionary<string, ControlOutput> events = new(StringComparer.Ordinal);

    /// <summary>Here the graph begins.</summary>
    public ControlOutput Start { get; } = new("Start");

    /// <summary>The variables that must have a value before it begins, in the order of their declaration.</summary>
    public List<string> Declared { get; } = [];

    /// <summary>What happens when somebody outside raises this event.</summary>
    public ControlOutput On(string name)
    {
        if (!events.TryGetValue(name, out ControlOutput? output)) events[name] = output = new ControlOutput(name);
        return output;
    }

    public object? Get(string variable) =>
        variables.TryGetValue(variable, out object? value) ? value : throw new GraphError($"there is no \"{variable}\" yet");

    public void Set(string variable, object? value) => variables[variable] = value;
}
