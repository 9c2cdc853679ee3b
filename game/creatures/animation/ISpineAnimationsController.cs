namespace Mollips;

/// <summary>The one way in which the game plays animations on a skeleton, in the world or on a canvas.</summary>
public interface ISpineAnimationsController
{
    SpineTrack GetTrackByIndex(int ind);

    /// <summary>Plays it behind what is queued on its track.</summary>
    TrackEntry AddToPlaySequence(SpineAni animation, bool loop, float delay);

    TrackEntry AddToPlaySequence(AnimationReference animation, int trackIndex, bool loop, float delay);

    /// <summary>Remembers an entry for whoever wants to look at it later.</summary>
    void TrackEntry(TrackEntry entry);

    /// <summary>Plays it now, in place of what its track plays and has queued.</summary>
    TrackEntry SetAnimation(SpineAni animation, bool loop);

    TrackEntry SetAnimation(AnimationReference animation, int trackIndex, bool loop);

    /// <exception cref="ArgumentException">The skeleton has no such animation; nothing has changed.</exception>
    TrackEntry SetAnimation(string animation, int trackIndex, bool loop);

    TrackEntry PlayEmptyAnimation(int trackIndex);

    /// <summary>Clears the track at once; the pose stays.</summary>
    void StopCurrentAnimation(int trackIndex);

    void RemoveAnimation(SpineAni animation);

    /// <summary>Clears the track and poses the skeleton without it.</summary>
    void ResetTrack(int track);

    SpineAni AddRef(AnimationReference reference, int trackInd);

    /// <summary>Calls back for every event of any animation on any track.</summary>
    void AddListener(Action<TrackEntry, SkeletonEvent> handler);

    void RemoveListener(Action<TrackEntry, SkeletonEvent> handler);
}
