namespace Engine;

/// <summary>A way out of a node, or the beginning of a graph.</summary>
public sealed class ControlOutput : Port
{
    internal ControlOutput(string key)
        : base(key) { }

    public ControlInput? Next { get; private set; }

    public bool IsConnected => Next is not null;

    public void ConnectTo(ControlInput next) => Next = next;
}
