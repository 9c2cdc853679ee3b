namespace Engine;

/// <summary>One animation as it plays, or will play, on one track of one skeleton.</summary>
public sealed class TrackEntry
{
    double time, passBegin;
    float eventsTold = -1;

    internal TrackEntry(int track, SkeletonAnimation? animation, bool loop, float mix)
    {
        Track = track;
        Animation = animation;
        Loop = loop;
        MixDuration = mix;
        AnimationEnd = animation?.Duration ?? 0;
        Keys = animation is null ? [] : new int[animation.Channels.Length];
        for (int i = 0; i < Keys.Length; i++) Keys[i] = animation!.Channels[i].First;
    }

    /// <summary>It plays for the first time.</summary>
    public event Action<TrackEntry>? Started;

    /// <summary>It has reached its end; once for each loop.</summary>
    public event Action<TrackEntry>? Completed;

    /// <summary>It shows no more: faded out, replaced before it showed, or cleared.</summary>
    public event Action<TrackEntry>? Ended;

    public int Track { get; }

    /// <summary>None: an empty entry, which lets the track fade out.</summary>
    public SkeletonAnimation? Animation { get; }

    public string AnimationName => Animation?.Name ?? "";

    public bool Loop { get; set; }

    /// <summary>Length of the animation in seconds.</summary>
    public float Duration => Animation?.Duration ?? 0;

    /// <summary>Where a pass ends: the animation's own end unless changed.</summary>
    public float AnimationEnd { get; set; }

    /// <summary>Playing speed; 0 stands still.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>How much of it shows over the tracks below.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Seconds in which it takes over from the entry before it.</summary>
    public float MixDuration { get; set; }

    /// <summary>Seconds played so far, at its own speed; goes on after the end.</summary>
    public float TrackTime => (float)time;

    /// <summary>The moment of the animation that shows.</summary>
    public float AnimationTime => Loop && AnimationEnd > 0 ? (float)(time - passBegin) : Math.Min(TrackTime, AnimationEnd);

    /// <summary>It has reached its end at least once.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>The entry that this one takes over from and that still shows.</summary>
    internal TrackEntry? Under { get; set; }

    /// <summary>Waits behind this one.</summary>
    internal TrackEntry? Next { get; set; }

    /// <summary>The moment at which this one takes over, in track time of the entry before; or 0: as <see cref="Deadline"/> says.</summary>
    internal double Delay { get; init; }

    /// <summary>The moment at which it must have taken over.</summary>
    internal double Deadline { get; init; }

    /// <summary>The moment at which it was queued: it cannot take over earlier.</summary>
    internal double QueuedAt { get; init; }

    internal float MixTime { get; set; }

    /// <summary>How far it has taken over, 0 to 1.</summary>
    internal float Mix => Under is null || MixTime >= MixDuration ? 1 : MixTime / MixDuration;

    /// <summary>
    /// Whose pictures show during a fade: they change halfway, all at once. From another side the old ones do not fit and go at once.
    /// </summary>
    internal TrackEntry Seen =>
        Under is null || Mix >= 0.5f || (Animation?.Turn ?? -1) != (Under.Animation?.Turn ?? -1) ? this : Under.Seen;

    /// <summary>Replaced before its end: it fades out without a word.</summary>
    internal bool IsCutOff { get; set; }

    internal bool HasShown { get; set; }

    /// <summary>For each channel the key passed last.</summary>
    internal int[] Keys { get; }

    /// <summary>For each bone the degrees that part it from the entry before; not a number until it is known.</summary>
    internal float[]? Ways { get; set; }

    internal bool HasBegun => eventsTold >= 0 || IsComplete;

    /// <summary>Track time at which the current pass ends.</summary>
    internal double PassEnd => Animation is null ? MixDuration : Loop ? passBegin + AnimationEnd : AnimationEnd;

    /// <summary>Seconds since the next one was due, below 0 before that.</summary>
    internal double SecondsPast(TrackEntry next)
    {
        double past = time - Math.Max(next.QueuedAt, next.Delay > 0 ? next.Delay : next.Deadline - next.MixDuration);
        return past > 0 && TimeScale > 0 ? past / TimeScale : past;
    }

    internal void Advance(float seconds, AnimationState state)
    {
        if (!HasBegun && !IsCutOff) state.Tell(Notice.Start, this);
        time += seconds * TimeScale;
        if (Animation is null)
        {
            eventsTold = 0;
            return;
        }

        while (true)
        {
            bool repeats = Loop && AnimationEnd > 0;
            float now = (float)(time - (repeats ? passBegin : 0));
            float until = Math.Min(now, AnimationEnd);
            TellEvents(until, state);
            if (now < AnimationEnd || (IsComplete && !repeats)) return;
            IsComplete = true;
            if (!IsCutOff) state.Tell(Notice.Complete, this);
            if (!repeats) return;
            passBegin += AnimationEnd;
            eventsTold = -1;
        }
    }

    internal void Raise(Notice notice)
    {
        Action<TrackEntry>? handlers = notice switch
        {
            Notice.Start => Started,
            Notice.Complete => Completed,
            _ => Ended,
        };
        foreach (Action<TrackEntry> handler in Delegate.EnumerateInvocationList(handlers))
        {
            try { handler(this); }
            catch (Exception e) { Log.Exception(e, $"The {notice} of \"{AnimationName}\""); }
        }
    }

    void TellEvents(float until, AnimationState state)
    {
        if (!IsCutOff)
        {
            foreach (SkeletonEvent e in Animation!.Events)
            {
                if (e.Time > until) break;
                if (e.Time > eventsTold) state.Tell(Notice.Event, this, e);
            }
        }

        eventsTold = until;
    }

    internal enum Notice
    {
        Start,
        Complete,
        End,
        Event,
    }
}
