namespace Engine;

/// <summary>Something that a node has found or made. Only the nodes behind it in the same flow can read it.</summary>
public abstract class ValueOutput : Port
{
    private protected ValueOutput(string key)
        : base(key) { }
}

/// <inheritdoc/>
public sealed class ValueOutput<T> : ValueOutput
{
    internal ValueOutput(string key)
        : base(key) { }

    public void Write(Flow flow, T value) => flow.Write(this, value);
}
