namespace Mollips;

/// <summary>The same for a skeleton on a canvas, where a track empties only when its animation has completed.</summary>
public sealed class SpineUIAnimationsController(SkeletonGraphic skeleton) : SpineAnimationsController(skeleton)
{
    public override TrackEntry PlayEmptyAnimation(int trackIndex) => State.QueueEmpty(trackIndex, mix: 0);
}
