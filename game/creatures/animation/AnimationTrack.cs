namespace Mollips;

/// <summary>The tracks of a creature's skeleton; a higher one lies over a lower one.</summary>
public enum AnimationTrack
{
    TrackBody = 0,

    /// <summary>A second turn of the body, mixed over the first.</summary>
    TrackMixing = 1,
    TrackFace = 2,

    /// <summary>From here on free for stories.</summary>
    Track01 = 3,
    Track02 = 4,
    Track03 = 5,
    Track04 = 6,
    Track05 = 7,
    Track06 = 8,
    Track07 = 9,
    Track08 = 10,
    Track09 = 11,
}
