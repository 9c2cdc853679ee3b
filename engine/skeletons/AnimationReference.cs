namespace Engine;

/// <summary>An animation by the names of its skeleton and its own, as scenes keep it.</summary>
public sealed record AnimationReference(string Skeleton, string Name)
{
    /// <summary>The animation itself.</summary>
    /// <exception cref="ArgumentException">There is none of this name.</exception>
    public SkeletonAnimation Animation => Resources.Skeleton(Skeleton)?.FindAnimation(Name)
        ?? throw new ArgumentException($"There is no animation \"{Name}\" in the skeleton \"{Skeleton}\".");

    public override string ToString() => Name;
}
