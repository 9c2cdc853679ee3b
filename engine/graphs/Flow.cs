namespace Engine;

/// <summary>One way through a graph, from where it was triggered to the first node that has to wait.</summary>
public sealed class Flow
{
    readonly Dictionary<ValueOutput, object?> values = [];

    internal Flow(GraphRunner graph) => Graph = graph;

    /// <summary>Whoever has to wait keeps this, and triggers an output of its own later.</summary>
    public GraphRunner Graph { get; }

    /// <summary>Goes from node to node until one ends the flow. In a graph that is gone nothing happens any more.</summary>
    public void Follow(ControlOutput output)
    {
        ControlInput? next = output.Next;
        while (next is not null && !Graph.IsMarked())
        {
            try
            {
                next = next.Enter(this)?.Next;
            }
            catch (Exception fault)
            {
                Log.Exception(fault, Graph, $"the flow from {output}");
                return;
            }
        }
    }

    internal void Write(ValueOutput output, object? value) => values[output] = value;

    internal object? Read(ValueOutput output) =>
        values.TryGetValue(output, out object? value) ? value : throw new GraphError($"{output} has not been set in this flow");
}
