namespace Engine;

/// <summary>Enters several branches one after the other; none waits for another.</summary>
public sealed class Sequence : Node
{
    readonly List<ControlOutput> branches = [];

    public ControlInput Input => Port<ControlInput>("In");

    public ControlOutput AddBranch()
    {
        _ = Ports;
        ControlOutput branch = AddControlOutput($"{branches.Count}");
        branches.Add(branch);
        return branch;
    }

    protected override void Definition() => AddControlInput("In", flow =>
    {
        foreach (ControlOutput branch in branches) flow.Follow(branch);
        return null;
    });
}
