namespace Engine;

/// <summary>What a skeleton plays: one animation a track, the higher track over the lower one, each with a queue behind it.</summary>
public sealed class AnimationState
{
    readonly Skeleton skeleton;
    readonly SkeletonData data;
    readonly List<(TrackEntry.Notice Notice, TrackEntry Entry, SkeletonEvent? Event)> notices = [];
    readonly List<TrackEntry> chain = [];
    TrackEntry?[] tracks = new TrackEntry?[12];
    TrackMixer? mixer;
    bool isTelling;

    internal AnimationState(Skeleton skeleton)
    {
        this.skeleton = skeleton;
        data = skeleton.Data;
    }

    /// <summary>An event of any animation on any track has been passed.</summary>
    public event Action<TrackEntry, SkeletonEvent>? EventReached;

    /// <summary>Seconds in which one animation fades into the next unless its entry says otherwise.</summary>
    public float DefaultMix { get; set; }

    /// <summary>What plays on the lowest track in use.</summary>
    public TrackEntry? Lowest => Array.Find(tracks, entry => entry is not null);

    public TrackEntry? Current(int track) => track < tracks.Length ? tracks[track] : null;

    /// <summary>Plays an animation now, in place of what the track plays and of its queue.</summary>
    /// <exception cref="ArgumentException">The skeleton has no such animation. Nothing has changed then.</exception>
    public TrackEntry Set(int track, string animation, bool loop) =>
        Set(new TrackEntry(track, Find(animation), loop, DefaultMix));

    public TrackEntry Set(int track, AnimationReference animation, bool loop) => Set(track, animation.Name, loop);

    /// <summary>Plays an animation behind the last one of the track.</summary>
    /// <param name="delay">
    /// Seconds of that one's track time; 0: has taken over when it completes, or at the end of its present loop.
    /// </param>
    /// <exception cref="ArgumentException">The skeleton has no such animation. Nothing has changed then.</exception>
    public TrackEntry Queue(int track, string animation, bool loop, float delay = 0) =>
        Queue(track, Find(animation), loop, DefaultMix, delay);

    public TrackEntry Queue(int track, AnimationReference animation, bool loop, float delay = 0) =>
        Queue(track, animation.Name, loop, delay);

    /// <summary>Lets the track fade out, down to what the lower ones show.</summary>
    public TrackEntry SetEmpty(int track, float mix) => Set(new TrackEntry(track, null, false, mix));

    /// <summary>Lets the track fade out behind its last entry.</summary>
    public TrackEntry QueueEmpty(int track, float mix, float delay = 0) => Queue(track, null, false, mix, delay);

    /// <summary>Stops the track at once. The pose stays as it is.</summary>
    public void Clear(int track)
    {
        if (Current(track) is not { } entry) return;
        tracks[track] = null;
        End(entry);
    }

    /// <summary>Poses the skeleton as the tracks have it now.</summary>
    public void Apply()
    {
        // Only where something fades or shows in part the pose has to begin from rest; the lowest track that knows a side sets the turn.
        bool isMixing = false;
        TrackEntry? turning = null;
        foreach (TrackEntry? entry in tracks)
        {
            if (entry is not null && (entry.Under is not null || entry.Alpha != 1 || entry.Animation is null)) isMixing = true;
            if (turning is null && entry?.Animation?.Turn >= 0) turning = entry;
        }

        bool wasTurned = isMixing && Prepare();
        int turn = turning?.Animation!.Turn ?? 0;
        foreach (TrackEntry? entry in tracks)
        {
            if (entry is null) continue;
            entry.HasShown = true;
            if (entry.Under is null && entry.Alpha == 1) Write(entry);
            else Blend(entry, turn);
            TrackEntry seen = entry.Seen;
            if (seen.Animation is not null && seen.Alpha >= 0.5f) skeleton.ShowPictures(seen.Animation, seen.AnimationTime);
        }

        if (turning is not null) skeleton.TurnRound(turn, turning.Under is null ? 0 : turning.MixDuration);
        else if (wasTurned) skeleton.Turn = 0;
    }

    internal void Advance(float seconds)
    {
        for (int track = 0; track < tracks.Length; track++)
        {
            if (tracks[track] is not { } entry) continue;
            for (TrackEntry? e = entry; e is not null; e = e.Under)
            {
                e.MixTime += seconds;
                e.Advance(seconds, this);
            }

            while (entry.Next is { } next && entry.SecondsPast(next) is >= 0 and double past)
            {
                entry.Next = null;
                Replace(entry, next);
                tracks[track] = entry = next;
                entry.MixTime = (float)past;
                entry.Advance((float)past, this);
            }
        }
    }

    internal void Tell(TrackEntry.Notice notice, TrackEntry entry, SkeletonEvent? e = null) => notices.Add((notice, entry, e));

    /// <summary>Passes on what has happened. Whatever handlers start, stop or destroy, every notice goes out once.</summary>
    /// <returns>Whether anybody was told.</returns>
    internal bool RaiseNotices()
    {
        if (isTelling || notices.Count == 0) return false;
        isTelling = true;
        for (int i = 0; i < notices.Count; i++)
        {
            (TrackEntry.Notice notice, TrackEntry entry, SkeletonEvent? e) = notices[i];
            if (e is null)
            {
                entry.Raise(notice);
                continue;
            }

            foreach (Action<TrackEntry, SkeletonEvent> handler in Delegate.EnumerateInvocationList(EventReached))
            {
                try { handler(entry, e); }
                catch (Exception exception) { Log.Exception(exception, $"The event \"{e.Name}\" of \"{entry.AnimationName}\""); }
            }
        }

        notices.Clear();
        isTelling = false;
        return true;
    }

    /// <summary>The skeleton is gone: nobody is told anything any more.</summary>
    internal void FallSilent() => notices.Clear();

    SkeletonAnimation Find(string animation) => data.FindAnimation(animation)
        ?? throw new ArgumentException($"The skeleton \"{data.Name}\" has no animation \"{animation}\".", nameof(animation));

    TrackEntry Set(TrackEntry next)
    {
        if (next.Track >= tracks.Length) Array.Resize(ref tracks, next.Track + 1);
        if (tracks[next.Track] is { } old)
        {
            old.Next = null;
            for (TrackEntry? e = old; e is not null; e = e.Under) e.IsCutOff = true;
            Replace(old, next);
        }

        tracks[next.Track] = next;
        return next;
    }

    TrackEntry Queue(int track, SkeletonAnimation? animation, bool loop, float mix, float delay)
    {
        if (Current(track) is not { } last) return Set(new TrackEntry(track, animation, loop, mix));
        while (last.Next is not null) last = last.Next;
        return last.Next = new TrackEntry(track, animation, loop, mix)
        {
            Delay = delay,
            Deadline = last.PassEnd,
            QueuedAt = last.TrackTime,
        };
    }

    void Replace(TrackEntry old, TrackEntry next)
    {
        if (old.HasShown)
        {
            next.Under = old;
            return;
        }

        // Nobody has seen it: the next one takes over from whatever it would have followed.
        next.Under = old.Under;
        old.Under = null;
        End(old);
    }

    void End(TrackEntry? entry)
    {
        for (; entry is not null; entry = entry.Under)
        {
            if (entry.HasBegun) Tell(TrackEntry.Notice.End, entry);
        }
    }

    /// <summary>Takes back what the entries have done to the pose, and drops those that have faded out.</summary>
    /// <returns>Whether one of them had turned the skeleton.</returns>
    bool Prepare()
    {
        bool wasTurned = false;
        for (int track = 0; track < tracks.Length; track++)
        {
            for (TrackEntry? entry = tracks[track]; entry is not null; entry = entry.Under)
            {
                if (entry.Animation is null || !entry.HasShown) continue;
                skeleton.TakeBack(entry.Animation, mirrored: entry != tracks[track]);
                wasTurned |= entry.Animation.Turn >= 0;
            }

            for (TrackEntry? entry = tracks[track]; entry is not null; entry = entry.Under)
            {
                if (entry.Mix < 1) continue;
                End(entry.Under);
                entry.Under = null;
            }

            if (tracks[track] is { Animation: null, Under: null, Next: null } empty)
            {
                tracks[track] = null;
                End(empty);
            }
        }

        return wasTurned;
    }

    /// <summary>The usual case: one animation, fully there.</summary>
    void Write(TrackEntry entry)
    {
        if (entry.Animation is not { } animation) return;
        float time = entry.AnimationTime;
        SkeletonAnimation.Channel[] channels = animation.Channels;
        int[] keys = entry.Keys;
        for (int i = 0; i < channels.Length; i++)
        {
            skeleton.Pose.Set(channels[i].Value, animation.At(channels[i].First, ref keys[i], time));
        }
    }

    /// <summary>Lays the entries of a track over what the lower tracks show, the oldest first, each by the share it has reached.</summary>
    void Blend(TrackEntry entry, int turn)
    {
        mixer ??= new TrackMixer(data);
        chain.Clear();
        for (TrackEntry? e = entry; e is not null; e = e.Under) chain.Add(e);
        mixer.Begin();
        for (int i = chain.Count - 1; i >= 0; i--)
        {
            bool isMirrored = i > 0 && chain[i].Animation?.Turn is >= 0 and int from && data.AreMirrored(from, turn);
            mixer.Lay(chain[i], skeleton.Pose, isMirrored);
        }
    }
}
