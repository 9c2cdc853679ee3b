using Engine;

namespace Mollips;

/// <summary>Lets the pillow hop that the bed's animator names; all else that it calls is for the bed.</summary>
public sealed class BedPillows : Component
{
    public required Bed bed;

    public override void Call(string method)
    {
        Skeleton figure = bed.skeletonAnimation!.Skeleton;
        if (figure.Data.FindAnimation(method) is null) bed.Call(method);
        else figure.State.Set(bed.sleepSlots.Count, method, loop: false);
    }
}
