namespace Engine;

/// <summary>A component that shows a skeleton, in the world or on a canvas.</summary>
public interface ISkeletonView
{
    Skeleton Skeleton { get; }

    /// <summary>Begins anew: rest pose, nothing playing, this skin. Who listened to the old state hears nothing any more.</summary>
    void Restart(string? skin);
}
