using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings work from other threads back to the game's, at the head of a frame.</summary>
sealed class MainThreadContext : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> posted = new();

    public override void Post(SendOrPostCallback d, object? state) => posted.Enqueue((d, state));

    public void RunPosted()
    {
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out (SendOrPostCallback Call, object? State) work); left--)
        {
            try { work.Call(work.State); }
            catch (Exception e) { Log.Exception(e, "Work from another thread"); }
        }
    }
}
