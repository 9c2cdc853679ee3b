namespace Mollips;

/// <summary>Makes the nodes for what happens in a script.</summary>
public sealed class StoryActions(StoryValues values)
{
    /// <summary>What can be stopped.</summary>
    readonly Dictionary<string, Node> labelled = [];

    /// <summary>Places where one flow waits for another.</summary>
    readonly Dictionary<string, WaitUntilUnit> meetings = [];

    /// <summary>By the name of its class.</summary>
    public static Node MakeNode(string name) =>
        Type.GetType($"{nameof(Mollips)}.{name}") is { } type && Activator.CreateInstance(type) is Node node
            ? node
            : throw new GraphError($"there is no node {name}");

    /// <summary>The way into an action and all that follows from it.</summary>
    public ControlInput Begin(ScriptAction action)
    {
        if (action.Meets != "") return Meet(action);
        if (action.Stops != "")
        {
            Node stopped = labelled[action.Stops];
            Follow(stopped.Port<ControlOutput>("OnComplete"), action);
            return stopped.Port<ControlInput>("Stop");
        }

        Node node = MakeNode(action.Word!.Node);
        if (action.Label != "") labelled[action.Label] = node;
        ControlOutput end = Connect(node, action, action.Word);
        if (action.When is var (share, next))
        {
            node.Port<ValueInput>("ProgressRequired").ConnectTo(share);
            node.Port<ControlOutput>("OnProgressReached").ConnectTo(Begin(next));
        }

        Follow(end, action);
        return node.Port<ControlInput>(node is BaseDoUntilUnit ? "Start" : "In");
    }

    /// <summary>Tells a node what the script says.</summary>
    /// <returns>Where the story goes on behind it.</returns>
    ControlOutput Connect(Node node, ScriptAction action, ScriptWord word)
    {
        ControlOutput end = node.Port<ControlOutput>("OnComplete");
        foreach (ScriptWord.Detail detail in word.Details)
        {
            if (detail.Kind == "result")
            {
                SetVariable keep = new(action.Who, node.Port<ValueOutput>(detail.Port));
                end.ConnectTo(keep.Input);
                end = keep.Output;
                continue;
            }

            Func<Flow, object?>? value = detail.Word == ScriptWord.Who ? values.Find(action.Who) : values.Read(action, detail);
            if (value is not null) node.Port<ValueInput>(detail.Port).ConnectTo(value);
        }

        foreach (ValueInput input in node.Ports.OfType<ValueInput>())
        {
            if (input is { IsRequired: true, IsConnected: false })
            {
                throw new ScriptError(action.Line, $"\"{word.Key}\" has to say more: {input.Key}");
            }
        }

        return end;
    }

    void Follow(ControlOutput end, ScriptAction action)
    {
        if (action.Then is not null) end.ConnectTo(Begin(action.Then));
    }

    ControlInput Meet(ScriptAction action)
    {
        bool isSecond = meetings.Remove(action.Meets, out WaitUntilUnit? known);
        WaitUntilUnit meeting = known ?? new WaitUntilUnit();
        if (!isSecond) meetings[action.Meets] = meeting;
        Follow(meeting.Port<ControlOutput>("Out"), action);
        return meeting.Port<ControlInput>(isSecond ? "Second" : "First");
    }
}
