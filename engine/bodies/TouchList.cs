namespace Engine;

/// <summary>Who touches what, so that each is told when it begins and in every later step in which it lasts.</summary>
sealed class TouchList<T>(Action<Component, T, bool> tell) where T : Component
{
    readonly List<Touch> touches = [];
    int step;

    public void Note(Component who, T other)
    {
        for (int i = 0; i < touches.Count; i++)
        {
            Touch touch = touches[i];
            if (!ReferenceEquals(touch.Who, who) || !ReferenceEquals(touch.Other, other)) continue;
            touches[i] = touch with { Last = step };
            return;
        }

        touches.Add(new Touch(who, other, step, step));
    }

    /// <summary>The end of a step: what was noted in it is told, all else is over.</summary>
    public void Tell()
    {
        int kept = 0;
        for (int i = 0; i < touches.Count; i++)
        {
            if (touches[i].Last == step) touches[kept++] = touches[i];
        }

        touches.RemoveRange(kept, touches.Count - kept);
        for (int i = 0; i < touches.Count; i++)
        {
            Touch touch = touches[i];
            if (touch.Who.IsDestroyed || touch.Other.IsDestroyed) continue;
            try { tell(touch.Who, touch.Other, touch.First == step); }
            catch (Exception e) { Log.Exception(e, touch.Who, "a touch"); }
        }

        step++;
    }

    public void Clear() => touches.Clear();

    readonly record struct Touch(Component Who, T Other, int First, int Last);
}
