namespace Mollips;

/// <summary>Finds what a script names, at the moment when a node asks for it.</summary>
public sealed class StoryValues
{
    /// <summary>How something fades, by the second.</summary>
    const string FadeCurve = "fade-curve";

    readonly Graph graph;

    /// <summary>Variables of the actors, by their names in the script.</summary>
    readonly Dictionary<string, string> cast = [];

    public StoryValues(Graph graph, Script script)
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

    public static Vector3 PlaceInHouse(ScriptPlace place) =>
        place.IsOnFloor ? place.Offset with { Y = Floor.HeightAt(place.Offset.Z) } : place.Offset;

    public List<Animal> Everybody(Flow flow) => [.. cast.Values.Select(variable => (Animal)flow.Graph.Graph.Get(variable)!)];

    /// <summary>Whoever or whatever has this name by then.</summary>
    public Func<Flow, object?> Find(string name) => name == Script.None ? Always(null) : Get(cast.GetValueOrDefault(name, name));

    /// <summary>What a node gets to know; none leaves it what it has.</summary>
    public Func<Flow, object?>? Read(ScriptAction action, ScriptWord.Detail detail)
    {
        if (!action.Values.TryGetValue(detail, out object? said)) return Assume(action, detail.Kind);
        switch (said)
        {
            case ScriptPlace { Near: "" } place: return Always(PlaceInHouse(place));
            case ScriptPlace place:
                Func<Flow, object?> near = Find(place.Near);
                return flow => place.Offset + (near(flow) is Vector3 point ? point : ObjectOf(near(flow)).Transform.Position);
            case string[] names:
                Func<Flow, object?>[] all = [.. names.Select(Find)];
                return flow => all.Select(find => ObjectOf(find(flow))).ToList();
            case string text when detail.Kind == FadeCurve: return Always(ReadCurve(action.Line, text).Over(FadeTime(action)));
            case string text: return ReadText(action.Line, detail.Kind, text);
            default: return Always(said);
        }
    }

    static Func<Flow, object?> Always(object? value) => _ => value;

    static Func<Flow, object?> Get(string variable) => flow => flow.Graph.Graph.Get(variable);

    static SceneObject ObjectOf(object? found) => found switch
    {
        SceneObject thing => thing,
        Component part => part.Owner,
        _ => throw new GraphError("something that the story needs is gone"),
    };

    static T Choose<T>(int line, string text) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase: true, out T value) ? value : throw new ScriptError(line, $"there is no \"{text}\" here");

    /// <summary>Whoever moves, turns or grows begins as they are, and a fade ends in time.</summary>
    Func<Flow, object?>? Assume(ScriptAction action, string kind)
    {
        Func<Flow, object?> who = Find(action.Who);
        switch (kind)
        {
            case "present-place": return flow => ObjectOf(who(flow)).Transform.Position;
            case "present-size": return flow => ObjectOf(who(flow)).Transform.LocalScale;
            case "present-angles":
                Vector3? target = action.Values.FirstOrDefault(static value => value.Key.Kind == "angles").Value as Vector3?;
                return flow =>
                {
                    Vector3 present = ObjectOf(who(flow)).Transform.EulerAngles;
                    return target is { } end ? TheShortWay(present, end) : present;
                };
            case FadeCurve: return Always(Curve.EaseInOut.Over(FadeTime(action)));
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
        "animation" or "skin" or "bone" or "item" => Always(text),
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
        "curve" => Always(ReadCurve(line, text)),
        _ => throw new ScriptError(line, $"\"{text}\" cannot be read as {kind}"),
    };

    /// <summary>Things and pictures from outside are variables too.</summary>
    Func<Flow, object?> Declare(string name, string kind)
    {
        if (name == Script.None) return Always(null);
        string variable = $"{name} {kind}";
        if (!graph.Declared.Contains(variable)) graph.Declared.Add(variable);
        return Get(variable);
    }

    static float FadeTime(ScriptAction action) => MathF.Max(0.01f, action.Values.Where(static value => value.Key.Word == "in")
        .Select(static value => (float)value.Value).FirstOrDefault(defaultValue: 1));

    static Curve ReadCurve(int line, string text) => text switch
    {
        "linear" => Curve.Straight,
        "ease-in" => new Curve(new Curve.Key(0, 0), new Curve.Key(1, 1, 2, 2)),
        "ease-out" => new Curve(new Curve.Key(0, 0, 2, 2), new Curve.Key(1, 1)),
        _ => throw new ScriptError(line, $"nothing moves like \"{text}\""),
    };

    /// <summary>"talk positive heart" or "listen neutral".</summary>
    static DialogItem ReadDialog(int line, string[] words)
    {
        if (words.Length < 2) throw new ScriptError(line, "who talks or listens needs an emotion");
        EmoticonItem? emoticon = words.Length > 2 ? new EmoticonItem(words[2]) : null;
        return new DialogItem(words[0], Choose<Emotion>(line, words[1]), emoticon, Choose<DialogState>(line, words[0]));
    }
}
