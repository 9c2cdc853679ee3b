namespace Engine;

/// <summary>The scenes of the game, each a builder function under its name, and the change from one to the next.</summary>
public static class Scenes
{
    static readonly List<(string Name, Action Build, Func<Task>? Prepare)> known = [];
    static SceneLoad? next;

    /// <summary>The old scene's objects are gone.</summary>
    public static event Action<string>? Unloaded;

    /// <summary>The new scene's objects have woken: the old name, the new name.</summary>
    public static event Action<string, string>? ActiveChanged;

    public static string ActiveName { get; private set; } = "";

    public static IEnumerable<string> Names => known.Select(static scene => scene.Name);

    /// <summary>
    /// The first of a type among the scene's objects, inactive ones included; not among those that stay over scene changes.
    /// </summary>
    public static T? Find<T>() where T : class
    {
        foreach (SceneObject root in Lifecycle.Roots)
        {
            if (!root.IsKept && root.GetInChildren<T>(includeInactive: true) is { } found) return found;
        }

        return null;
    }

    /// <summary>All active ones, also among what stays over scene changes.</summary>
    public static void FindAll<T>(List<T> into) where T : class
    {
        foreach (SceneObject root in Lifecycle.Roots) root.GetAllInChildren(into);
    }

    /// <summary>Adds a scene; its index is the number of those before it. The same name again replaces it.</summary>
    /// <param name="prepare">Reads files in the background before the scene takes over.</param>
    public static void Register(string name, Action build, Func<Task>? prepare = null)
    {
        int index = known.FindIndex(scene => scene.Name == name);
        if (index < 0) known.Add((name, build, prepare));
        else known[index] = (name, build, prepare);
    }

    /// <summary>Forgets the list: what is registered next has index 0 again.</summary>
    public static void Clear() => known.Clear();

    public static SceneLoad? Load(int index) => Load(index >= 0 && index < known.Count ? known[index].Name : $"(scene {index})");

    /// <summary>Begins to replace the current scene; the same one again gives a fresh one. An unknown name gives none.</summary>
    public static SceneLoad? Load(string name)
    {
        int index = known.FindIndex(scene => scene.Name == name);
        if (index < 0)
        {
            Log.Error($"There is no scene \"{name}\".");
            return null;
        }

        return next = new SceneLoad(name, known[index].Prepare?.Invoke() ?? Task.CompletedTask);
    }

    /// <summary>Changes the scene when one is due, without a frame between the steps.</summary>
    internal static void ChangeWhenDue()
    {
        if (next is { IsDue: true }) Change(next);
    }

    internal static void Reset()
    {
        next = null;
        ActiveName = "";
    }

    static void Change(SceneLoad load)
    {
        next = null;
        string old = ActiveName;
        Lifecycle.DestroyAll(keptToo: false);
        if (old != "") Unloaded?.Invoke(old);
        World.Build(() =>
        {
            try { known.Find(scene => scene.Name == load.Name).Build(); }
            catch (Exception e) { Log.Exception(e, load.Name, "building the scene"); }
        });
        Lifecycle.RunDestroys();
        ActiveName = load.Name;
        ActiveChanged?.Invoke(old, ActiveName);
        load.Finish();
    }
}
