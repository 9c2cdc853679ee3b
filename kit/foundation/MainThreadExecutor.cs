namespace Quillotar;

/// <summary>Takes work from other threads and runs it in the next frame.</summary>
public sealed class MainThreadExecutor : Component
{
    readonly Queue<Action> actions = new();

    public static MainThreadExecutor? Instance { get; private set; }

    /// <summary>Makes the one executor.</summary>
    public static void Init()
    {
        SceneObject owner = new("[MainThreadExecutor]");
        owner.KeepAcrossScenes();
        owner.NeverRests = true;
        Instance = owner.Add<MainThreadExecutor>();
    }

    /// <summary>From any thread, also from within such work.</summary>
    public void Execute(Action action)
    {
        lock (actions) actions.Enqueue(action);
    }

    protected override void Update()
    {
        while (Next() is { } action) action();
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Instance, this)) Instance = null;
    }

    Action? Next()
    {
        lock (actions) return actions.TryDequeue(out Action? action) ? action : null;
    }
}
