namespace Engine;

/// <summary>Calls and ends that were asked for after some game time.</summary>
static class DelayedCalls
{
    static readonly List<(float Due, Destroyable Target, string? Method)> calls = [];

    public static void Add(Component target, string method, float seconds) => calls.Add((Time.Now + seconds, target, method));

    public static void Destroy(SceneObject target, float seconds) => calls.Add((Time.Now + seconds, target, null));

    public static void Run()
    {
        for (int i = 0; i < calls.Count; i++)
        {
            (float due, Destroyable target, string? method) = calls[i];
            if ((due > Time.Now || Rests(target)) && !target.IsDestroyed) continue;
            calls.RemoveAt(i--);
            if (target.IsDestroyed) continue;
            if (method is null) ((SceneObject)target).Destroy();
            else Invoke((Component)target, method);
        }
    }

    public static void Clear() => calls.Clear();

    static bool Rests(Destroyable target) => (target as SceneObject ?? ((Component)target).Owner).Rests;

    static void Invoke(Component target, string method)
    {
        try { target.Call(method); }
        catch (Exception e) { Log.Exception(e, target, method); }
    }
}
