namespace Engine;

/// <summary>File work in the background: in order and one at a time for each path, side by side for different ones.</summary>
public static class FileQueue
{
    static readonly Dictionary<string, Task> last = [];

    /// <summary>The task ends with the work; a failure stays with it and never stops the queue.</summary>
    public static Task Add(string path, Action work)
    {
        lock (last)
        {
            Task task = last.GetValueOrDefault(path, Task.CompletedTask).ContinueWith(_ => work(), TaskScheduler.Default);
            last[path] = task;
            task.ContinueWith(_ => Forget(path, task), TaskScheduler.Default);
            return task;
        }
    }

    /// <summary>Waits for all that has been asked for so far.</summary>
    /// <returns>False when the time was too short.</returns>
    public static bool Wait(TimeSpan limit)
    {
        Task[] pending;
        lock (last) pending = [.. last.Values];
        return Task.WhenAll(pending).ContinueWith(static _ => { }, TaskScheduler.Default).Wait(limit);
    }

    static void Forget(string path, Task task)
    {
        lock (last)
        {
            if (last.GetValueOrDefault(path) == task) last.Remove(path);
        }
    }
}
