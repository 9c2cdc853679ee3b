namespace Mollips;

/// <summary>Plays animations on a skeleton. Cheap to make; several may drive one skeleton.</summary>
public class SpineAnimationsController(ISkeletonView skeletonAnimation) : ISpineAnimationsController
{
    readonly Dictionary<int, SpineTrack> tracks = [];

    /// <summary>The entry remembered last.</summary>
    public TrackEntry? trackableEntry { get; private set; }

    protected AnimationState State => skeletonAnimation.Skeleton.State;

    public SpineTrack GetTrackByIndex(int ind)
    {
        if (tracks.TryGetValue(ind, out SpineTrack? track)) return track;
        track = new SpineTrack(ind);
        track.setAnimation(State.QueueEmpty(ind, mix: 0));
        return tracks[ind] = track;
    }

    public TrackEntry AddToPlaySequence(SpineAni animation, bool loop, float delay) =>
        AddToPlaySequence(animation.referenceAnimation, animation.index, loop, delay);

    public TrackEntry AddToPlaySequence(AnimationReference animation, int trackIndex, bool loop, float delay)
    {
        GetTrackByIndex(trackIndex);
        return State.Queue(trackIndex, animation, loop, delay);
    }

    public void TrackEntry(TrackEntry entry) => trackableEntry = entry;

    public TrackEntry SetAnimation(SpineAni animation, bool loop) => SetAnimation(animation.referenceAnimation, animation.index, loop);

    public TrackEntry SetAnimation(AnimationReference animation, int trackIndex, bool loop) =>
        SetAnimation(animation.Name, trackIndex, loop);

    public TrackEntry SetAnimation(string animation, int trackIndex, bool loop)
    {
        SpineTrack track = GetTrackByIndex(trackIndex);
        TrackEntry entry = State.Set(trackIndex, animation, loop);
        track.setAnimation(entry);
        return entry;
    }

    public virtual TrackEntry PlayEmptyAnimation(int trackIndex) => State.SetEmpty(trackIndex, mix: 0);

    public void StopCurrentAnimation(int trackIndex) => State.Clear(trackIndex);

    public void RemoveAnimation(SpineAni animation)
    {
        SpineTrack track = GetTrackByIndex(animation.index);
        track.setAnimation(PoseWithout(animation.index));
    }

    public void ResetTrack(int track) => PoseWithout(track);

    public SpineAni AddRef(AnimationReference reference, int trackInd) => new(reference, trackInd);

    public void AddListener(Action<TrackEntry, SkeletonEvent> handler) => State.EventReached += handler;

    public void RemoveListener(Action<TrackEntry, SkeletonEvent> handler) => State.EventReached -= handler;

    TrackEntry PoseWithout(int track)
    {
        Skeleton skeleton = skeletonAnimation.Skeleton;
        skeleton.State.Clear(track);
        skeleton.ToRest();
        skeleton.Advance(Time.Delta);
        return skeleton.State.QueueEmpty(track, mix: 0);
    }
}
