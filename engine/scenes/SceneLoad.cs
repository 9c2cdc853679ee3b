namespace Engine;

/// <summary>A scene on its way: its files are read in the background, its objects are made when it takes over.</summary>
public sealed class SceneLoad
{
    readonly Task preparation;

    internal SceneLoad(string name, Task preparation)
    {
        Name = name;
        this.preparation = preparation;
    }

    /// <summary>Called when the new scene stands, before its starts.</summary>
    public event Action<SceneLoad>? Completed;

    public string Name { get; }

    /// <summary>While false the load waits at 0.9 and does not end.</summary>
    public bool AllowActivation { get; set; } = true;

    public bool IsDone { get; private set; }

    /// <summary>0 to 1; 0.9 means that only the change itself is left.</summary>
    public float Progress => IsDone ? 1 : preparation.IsCompleted ? 0.9f : 0.45f;

    internal bool IsDue => AllowActivation && preparation.IsCompleted;

    internal void Finish()
    {
        IsDone = true;
        if (preparation.Exception is { } fault) Log.Exception(fault, Name, "loading");
        Completed?.Invoke(this);
    }
}
