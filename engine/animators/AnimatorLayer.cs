namespace Engine;

/// <summary>Where an animator is in one set of states.</summary>
sealed class AnimatorLayer
{
    readonly Animator animator;
    readonly StateMachine.Layer states;
    readonly float[] values;
    AnimatedPart[]? parts;
    int current, nextCue;
    float time, blendTime, blendSeconds;
    bool hasEnded;

    public AnimatorLayer(Animator animator, StateMachine.Layer states, float[] values)
    {
        this.animator = animator;
        this.states = states;
        this.values = values;
        foreach (Way way in states.States.SelectMany(static state => state.Ways))
        {
            way.Goal = states.States.FindIndex(state => state.Name == way.To);
            if (way.Goal < 0) throw new ArgumentException($"A way leads to \"{way.To}\", but there is no such state.");
        }
    }

    public AnimatorState State => states.States[current];

    public void Step(float seconds)
    {
        parts ??= FindParts();
        blendTime += seconds;
        Play(seconds);
        if (!animator.IsActiveAndEnabled) return;
        TakeOpenWay();
        float share = blendTime < blendSeconds ? blendTime / blendSeconds : 1;
        foreach (AnimatedPart part in parts) part.Follow(current, time, share * share * (3 - (2 * share)));
    }

    public void Reset()
    {
        Enter(0, 0);
        if (parts is null) return;
        foreach (AnimatedPart part in parts) part.Release();
    }

    /// <summary>Goes on in the motion and makes its calls. A call may change anything, this animator included.</summary>
    void Play(float seconds)
    {
        time += seconds;
        hasEnded = State.Motion is null;
        while (State.Motion is { } motion && animator.IsActiveAndEnabled)
        {
            if (nextCue < motion.Cues.Count && motion.Cues[nextCue].At <= time)
            {
                Call(motion.Cues[nextCue++].Method);
                continue;
            }

            if (time < motion.Seconds) break;
            hasEnded = true;
            if (!motion.Loops) break;
            time -= motion.Seconds;
            nextCue = 0;
        }
    }

    void Call(string method)
    {
        if (animator.Receiver is not { IsDestroyed: false } receiver)
        {
            Log.Warning($"The animator of \"{animator.Name}\" has nobody to call for \"{method}\".");
            return;
        }

        try { receiver.Call(method); }
        catch (Exception e) { Log.Exception(e, receiver, method); }
    }

    void TakeOpenWay()
    {
        foreach (Way way in State.Ways)
        {
            if ((way.WaitsForEnd && !hasEnded) || !way.IsOpen(values)) continue;
            way.UseTriggers(values);
            Enter(way.Goal, way.BlendSeconds);
            return;
        }
    }

    void Enter(int state, float blend)
    {
        current = state;
        time = 0;
        nextCue = 0;
        blendTime = 0;
        blendSeconds = blend;
        if (parts is null || blend == 0) return;
        foreach (AnimatedPart part in parts) part.BeginBlend();
    }

    AnimatedPart[] FindParts()
    {
        List<AnimatedPart> found = [];
        IEnumerable<Track> tracks = states.States.SelectMany(static state => state.Motion?.Tracks ?? []);
        foreach ((string child, Animated what) in tracks.Select(static track => (track.Child, track.What)).Distinct())
        {
            SceneObject? target = child == "" ? animator.Owner : animator.Owner.Child(child);
            if (target == null)
            {
                Log.Error($"The animator of \"{animator.Name}\" finds no \"{child}\" below it.");
                continue;
            }

            found.Add(new AnimatedPart(target, what, [.. states.States.Select(state => state.Motion?.TrackOf(child, what))]));
        }

        return [.. found];
    }
}
