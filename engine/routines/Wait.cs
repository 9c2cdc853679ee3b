namespace Engine;

/// <summary>What a routine waits for. The default is the next frame; a routine can be waited for as it is.</summary>
public readonly struct Wait
{
    internal readonly Kind For;
    internal readonly float Length;
    internal readonly object? What;

    Wait(Kind kind, float length = 0, object? what = null)
    {
        For = kind;
        Length = length;
        What = what;
    }

    internal enum Kind
    {
        NextFrame,
        Seconds,
        Physics,
        Condition,
        Routine,
        Task,
    }

    public static Wait NextFrame => default;

    public static Wait PhysicsStep => new(Kind.Physics);

    /// <summary>Seconds of game time; 0 or less is the next frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    public static Wait Until(Func<bool> condition) => new(Kind.Condition, 0, condition);

    public static implicit operator Wait(Routine routine) => new(Kind.Routine, 0, routine);

    public static implicit operator Wait(Task task) => new(Kind.Task, 0, task);

    internal bool IsOver(double due) => For switch
    {
        Kind.Seconds => Time.Now >= due,
        Kind.Condition => ((Func<bool>)What!)(),
        Kind.Routine => !((Routine)What!).IsRunning,
        Kind.Task => ((Task)What!).IsCompleted,
        _ => true,
    };
}
