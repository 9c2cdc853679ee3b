namespace Engine;

/// <summary>One step of a flow graph. It serves one running graph and may remember what has happened in it.</summary>
public abstract class Node
{
    readonly List<Port> ports = [];

    public IReadOnlyList<Port> Ports
    {
        get
        {
            if (ports.Count == 0) Definition();
            return ports;
        }
    }

    /// <summary>Finds a port of this kind by its key: <c>Port&lt;ControlOutput&gt;("OnComplete")</c>.</summary>
    public T Port<T>(string key) where T : Port
    {
        foreach (Port port in Ports)
        {
            if (port is T found && port.Key == key) return found;
        }

        throw new GraphError($"{GetType().Name} has no {typeof(T).Name} \"{key}\"");
    }

    /// <summary>Adds the ports, those of the base class first.</summary>
    protected abstract void Definition();

    /// <param name="enter">Does the work and tells where the flow goes on; none ends it here.</param>
    protected ControlInput AddControlInput(string key, Func<Flow, ControlOutput?> enter) => Add(new ControlInput(key, enter));

    protected ControlOutput AddControlOutput(string key) => Add(new ControlOutput(key));

    /// <summary>A value that must be connected.</summary>
    protected ValueInput<T> AddValueInput<T>(string key) => Add(new ValueInput<T>(key, isRequired: true, default!));

    /// <param name="standard">Holds when nothing is connected.</param>
    protected ValueInput<T> AddValueInput<T>(string key, T standard) => Add(new ValueInput<T>(key, isRequired: false, standard));

    protected ValueOutput<T> AddValueOutput<T>(string key) => Add(new ValueOutput<T>(key));

    T Add<T>(T port) where T : Port
    {
        ports.Add(port);
        return port;
    }
}
