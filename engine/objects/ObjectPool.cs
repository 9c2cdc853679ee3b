namespace Engine;

/// <summary>Keeps things for another use that come and go often.</summary>
/// <param name="make">Called when none waits.</param>
/// <param name="taken">Told about each that begins a use.</param>
/// <param name="released">Told about each that ends one.</param>
/// <param name="most">So many wait at most; what is released beyond them goes to <paramref name="dropped"/>.</param>
public sealed class ObjectPool<T>(
    Func<T> make, Action<T>? taken = null, Action<T>? released = null, Action<T>? dropped = null, int capacity = 10, int most = 10000)
    where T : class
{
    readonly List<T> waiting = new(capacity);

    public T Take()
    {
        T thing = waiting.Count > 0 ? waiting[^1] : make();
        if (waiting.Count > 0) waiting.RemoveAt(waiting.Count - 1);
        taken?.Invoke(thing);
        return thing;
    }

    /// <summary>A thing that waits already is left as it is: two uses would share it.</summary>
    public void Release(T thing)
    {
        if (waiting.Contains(thing)) return;
        released?.Invoke(thing);
        if (waiting.Count < most) waiting.Add(thing);
        else dropped?.Invoke(thing);
    }
}
