namespace Engine;

/// <summary>Runs one graph while its object lives: it begins when the object becomes active.</summary>
public sealed class GraphRunner(Graph graph) : Component
{
    public Graph Graph => graph;

    /// <summary>Begins a new flow at this output.</summary>
    public void Trigger(ControlOutput output) => new Flow(this).Follow(output);

    /// <summary>Tells the graph that something has happened; it may not care.</summary>
    public void Raise(string eventName) => Trigger(graph.On(eventName));

    protected internal override void Start() => Trigger(graph.Start);
}
