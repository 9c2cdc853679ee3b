namespace Mollips;

/// <summary>Makes the nodes for what happens in a script, and gives them what it says.</summary>
public sealed class StoryActions
{
    readonly Graph graph;

    /// <summary>Variables of the actors, by their names in the script.</summary>
    readonly Dictionary<string, string> cast = [];

    /// <summary>What can be stopped.</summary>
    readonly Dictionary<string, Node> labelled = [];

    /// <summary>Places where one flow waits for another.</summary>
    readonly Dictionary<string, WaitUntilUnit> meetings = [];

    public StoryActions(Graph graph, Script script)
    {
        this.graph = graph;
        foreach (Script.Heading heading in script.Head)
        {
            if (heading.Word != "cast") continue;
            foreach ((string name, string key, AnimalManager.AnimalStage stage) in StoryHead.Actors(heading))
            {
                // A second one of the same kind is somebody else, whose variable says "Animal" once more.
                string variable = $"Animal {key.Replace(' ', '_')} {(int)stage}";
                while (graph.Declared.Contains(variable)) variable = "Animal " + variable;
                graph.Declared.Add(variable);
                cast[name] = variable;
            }
        }
    }

    public List<Animal> Everybody(Flow flow) => [.. cast.Values.Select(variable => (Animal)flow.Graph.Graph.Get(variable)!)];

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

        ScriptWord word = action.Word!;
        Node node = MakeNode(word.Node);
        ControlOutput end = node.Port<ControlOutput>("OnComplete");
        foreach (ScriptWord.Detail detail in word.Details)
        {
            if (detail.Kind == "result")
            {
                SetVariable keep = new(action.Who, node.Port<ValueOutput>(detail.Port));
                end.ConnectTo(keep.Input);
                end = keep.Output;
            }
            else if (detail.Word == ScriptWord.Who)
            {
                node.Port<ValueInput>(detail.Port).ConnectTo(Find(action.Who));
            }
            else if (Read(action, detail) is { } value)
            {
                node.Port<ValueInput>(detail.Port).ConnectTo(value);
            }
        }

        foreach (Port port in node.Ports)
        {
            if (port is ValueInput { IsRequired: true, IsConnected: false }) throw new ScriptError(action.Line, $"\"{word.Key}\" needs more: {port.Key}");
        }

        if (action.Label != "") labelled[action.Label] = node;
        if (action.When is var (share, next))
        {
            node.Port<ValueInput>("ProgressRequired").ConnectTo(share);
            node.Port<ControlOutput>("OnProgressReached").ConnectTo(Begin(next));
        }

        Follow(end, action);
        return node.Port<ControlInput>(node is BaseDoUntilUnit ? "Start" : "In");
    }

    public static Vector3 PlaceInHouse(ScriptPlace place) =>
        place.IsOnFloor ? place.Offset with { Y = HouseController.GetFloorYFromZStatic(place.Offset.Z) } : place.Offset;

    /// <summary>By the name of its class.</summary>
    public static Node MakeNode(string name) => Type.GetType($"{nameof(Mollips)}.{name}") is { } type && Activator.CreateInstance(type) is Node node
        ? node
        : throw new GraphError($"there is no node {name}");

    void Follow(ControlOutput end, ScriptAction action)
    {
        if (action.Then is not null) end.ConnectTo(Begin(action.Then));
    }

    ControlInput Meet(ScriptAction action)
    {
        bool isSecond = meetings.Remove(action.Meets, out WaitUntilUnit? meeting);
        if (!isSecond) meetings[action.Meets] = meeting = new WaitUntilUnit();
        Follow(meeting!.Port<ControlOutput>("Out"), action);
        return meeting!.Port<ControlInput>(isSecond ? "Second" : "First");
    }

    Func<Flow, object?> Find(string name)
    {
        if (name == Script.None) return static _ => null;
        string variable = cast.GetValueOrDefault(name, name);
        return flow => flow.Graph.Graph.Get(variable);
    }

    Func<Flow, SceneObject> FindObject(string name)
    {
        Func<Flow, object?> find = Find(name);
        return flow => find(flow) as SceneObject ?? ((Component)find(flow)!).Owner;
    }

    /// <summary>Things and pictures from outside are variables too.</summary>
    Func<Flow, object?> Declare(string name, string kind)
    {
        if (name == Script.None) return static _ => null;
        string variable = $"{name} {kind}";
        if (!graph.Declared.Contains(variable)) graph.Declared.Add(variable);
        return flow => flow.Graph.Graph.Get(variable);
    }

    /// <summary>What a node gets to know; none leaves it what it has.</summary>
    Func<Flow, object?>? Read(ScriptAction action, ScriptWord.Detail detail)
    {
        if (!action.Values.TryGetValue(detail, out object? said)) return Assume(action, detail.Kind);
        switch (said)
        {
            case ScriptPlace { Near: "" } place: return Always(PlaceInHouse(place));
            case ScriptPlace place:
                Func<Flow, SceneObject> near = FindObject(place.Near);
                return flow => near(flow).Transform.Position + place.Offset;
            case string[] names:
                Func<Flow, SceneObject>[] all = [.. names.Select(FindObject)];
                return flow => all.Select(find => find(flow)).ToList();
            case string text: return ReadText(action.Line, detail.Kind, text);
            default: return Always(said);
        }
    }

    /// <summary>Whoever moves, turns or grows begins as they are, and a fade ends in time.</summary>
    Func<Flow, object?>? Assume(ScriptAction action, string kind)
    {
        switch (kind)
        {
            case "present-place":
                Func<Flow, SceneObject> moved = FindObject(action.Who);
                return flow => moved(flow).Transform.Position;
            case "present-size":
                Func<Flow, SceneObject> scaled = FindObject(action.Who);
                return flow => scaled(flow).Transform.LocalScale;
            case "present-angles":
                Func<Flow, SceneObject> turned = FindObject(action.Who);
                Vector3 target = action.Values.Values.OfType<Vector3>().FirstOrDefault();
                return flow => TheShortWay(turned(flow).Transform.EulerAngles, target);
            case "fade-curve":
                float time = action.Word!.Find("in") is { } length && action.Values.TryGetValue(length, out object? seconds) ? (float)seconds : 1;
                return Always(new Curve(new Curve.Key(0, 0), new Curve.Key(MathF.Max(time, 0.01f), 1)));
            default: return null;
        }

        static Vector3 TheShortWay(Vector3 from, Vector3 to)
        {
            Vector3 turns = (to - from) / 360;
            return from + (360 * new Vector3(MathF.Round(turns.X), MathF.Round(turns.Y), MathF.Round(turns.Z)));
        }
    }

    Func<Flow, object?> ReadText(int line, string kind, string text) => kind switch
    {
        "thing" or "creature" => Find(text),
        "prop" => Declare(text, "prefab"),
        "picture" => Declare(text, "sprite"),
        "face" => Always("emotions/" + text),
        "sound" => Always(Sounds.Effect(text)),
        "music" => Always(Sounds.StoryMusic(text)),
        "emoticon" => Always(new EmoticonItem(text)),
        "placed" => Always(new UnlockableItemReference(text)),
        "track" => Always(Choose<AnimationTrack>(line, text)),
        "side" => Always(Choose<Direction>(line, text)),
        "ending" => Always(Choose<SoundStopType>(line, text)),
        "dialog" => Always(ReadDialog(line, text.Split(' '))),
        "attachment" when text.Split('/') is [var skin, var slot, var name] => Always(new AttachmentData(skin, slot, name)),
        "class" => Always(Type.GetType($"{nameof(Mollips)}.{text}") ?? throw new ScriptError(line, $"there is no {text}")),
        "curve" or "fade-curve" => Always(text switch
        {
            "linear" => Curve.Straight,
            "ease-in" => new Curve(new Curve.Key(0, 0), new Curve.Key(1, 1, 2, 2)),
            "ease-out" => new Curve(new Curve.Key(0, 0, 2, 2), new Curve.Key(1, 1)),
            _ => throw new ScriptError(line, $"nothing moves like \"{text}\""),
        }),
        "animation" or "skin" or "bone" or "item" => Always(text),
        _ => throw new ScriptError(line, $"\"{text}\" cannot be read as {kind}"),
    };

    static Func<Flow, object?> Always(object value) => _ => value;

    static T Choose<T>(int line, string text) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase: true, out T value) ? value : throw new ScriptError(line, $"there is no \"{text}\" here");

    /// <summary>"talk positive heart" or "listen neutral".</summary>
    static DialogItem ReadDialog(int line, string[] words) => words.Length >= 2
        ? new DialogItem(
            words[0], Choose<Emotion>(line, words[1]), words.Length > 2 ? new EmoticonItem(words[2]) : null, Choose<DialogState>(line, words[0]))
        : throw new ScriptError(line, "who talks or listens needs an emotion");
}
