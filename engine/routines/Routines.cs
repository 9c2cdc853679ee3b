namespace Engine;

/// <summary>All running routines, oldest first.</summary>
static class Routines
{
    static readonly List<Routine> running = [];

    public static Routine Run(Component owner, IEnumerator<Wait> steps)
    {
        Routine routine = new(owner, steps);
        if (!owner.Owner.IsActiveInHierarchy || owner.IsDestroyed)
        {
            Log.Error($"{owner.GetType().Name} on \"{owner.Name}\" can't start a routine: the object is inactive.");
            routine.Stop();
            return routine;
        }

        (owner.Routines ??= []).Add(routine);
        running.Add(routine);
        try
        {
            routine.Advance();
        }
        catch (Exception e)
        {
            Log.Exception(e, owner, "a routine");
            routine.Stop();
        }

        return routine;
    }

    public static void Resume(Wait.Kind phase)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            if (running[i] is { IsRunning: true, Rests: false }) running[i].Resume(phase);
        }

        running.RemoveAll(static routine => !routine.IsRunning);
    }

    public static void Clear() => running.Clear();
}
