namespace Engine;

/// <summary>Keeps what a node has just given, so that later flows find it by name.</summary>
public sealed class SetVariable(string name, ValueOutput value) : Node
{
    public ControlInput Input => Port<ControlInput>("In");

    public ControlOutput Output => Port<ControlOutput>("Out");

    protected override void Definition()
    {
        ControlOutput output = AddControlOutput("Out");
        AddControlInput("In", flow =>
        {
            flow.Graph.Graph.Set(name, flow.Read(value));
            return output;
        });
    }
}
