namespace Engine;

/// <summary>A way into a node.</summary>
public sealed class ControlInput : Port
{
    readonly Func<Flow, ControlOutput?> enter;

    internal ControlInput(string key, Func<Flow, ControlOutput?> enter)
        : base(key) => this.enter = enter;

    /// <summary>Does what the node does, and tells where the flow goes on; none ends it here.</summary>
    internal ControlOutput? Enter(Flow flow) => enter(flow);
}
