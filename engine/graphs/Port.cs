namespace Engine;

/// <summary>Where a node of a flow graph can be connected. It is found by its key; an input and an output may share one.</summary>
public abstract class Port(string key)
{
    public string Key => key;

    public override string ToString() => $"{GetType().Name} \"{Key}\"";
}
