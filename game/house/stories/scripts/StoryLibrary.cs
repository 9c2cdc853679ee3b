namespace Mollips;

/// <summary>The stories of the book and what belongs to them, by name.</summary>
public static class StoryLibrary
{
    const string Folder = "stories/", Words = "words", PropList = "props";

    static readonly Lazy<ScriptWords> words = new(static () => new ScriptWords(Resources.Text(Folder + Words) ?? ""));

    static readonly Lazy<Dictionary<string, Template>> props = new(static () => ScriptProp.ReadAll(Resources.Text(Folder + PropList) ?? "")
        .ToDictionary(static prop => $"{prop.Name} prefab", static prop => new Template(prop.Name, () => StoryProp.Build(prop))));

    static readonly Dictionary<string, Script?> scripts = [];

    /// <summary>The names of all scripts, in play order.</summary>
    public static IEnumerable<string> Names => Resources.TextsIn(Folder.TrimEnd('/'))
        .Select(static path => path[Folder.Length..]).Where(static name => name is not (Words or PropList));

    /// <summary>Every story as the house sees it, in play order.</summary>
    public static StoryTimeManagerData MakeCatalogue()
    {
        foreach ((string name, Template prop) in props.Value)
        {
            ResourcesHelper.Templates.TryAdd(ResourcesHelper.STORY_PROP_FOLDER + name, prop);
        }

        StoryTimeManagerData catalogue = new();
        foreach (string name in Names)
        {
            if (Read(name) is { } story) catalogue.storyTimeDict.Add(story);
        }

        return catalogue;
    }

    /// <summary>A story by its key, as the house sees it.</summary>
    public static DisplayKVP<StoryTimeScriptableObject>? Read(string name)
    {
        if (Find(name) is not { } script) return null;
        (string key, StoryTimeScriptableObject story) = StoryHead.Read(script);
        story.flowName = name;
        ResourcesHelper.Templates.TryAdd(ResourcesHelper.STORY_FLOW_FOLDER + name, Flow(name)!);
        return new DisplayKVP<StoryTimeScriptableObject>(key, story);
    }

    /// <summary>An inactive object that runs the story's graph from the moment it is active; none for an unknown name.</summary>
    public static Template? Flow(string flowName) => Find(flowName) is not { } script ? null : new Template(flowName, () =>
    {
        SceneObject flow = new(flowName, active: false);
        flow.Add(new GraphRunner(new StoryGraph(script).Graph));
        return flow;
    });

    /// <summary>A thing that stories bring along.</summary>
    /// <param name="name">"ball prefab"</param>
    public static Template? Prop(string name) => props.Value.GetValueOrDefault(name);

    /// <summary>A damaged script counts as none.</summary>
    static Script? Find(string name)
    {
        if (scripts.TryGetValue(name, out Script? script)) return script;
        try
        {
            if (Resources.Text(Folder + name) is { } text) script = new Script(text, words.Value);
        }
        catch (ScriptError fault)
        {
            Log.Exception(fault, name, "reading a story");
        }

        return scripts[name] = script;
    }
}
