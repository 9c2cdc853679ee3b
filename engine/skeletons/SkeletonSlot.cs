namespace Engine;

/// <summary>A place for one picture at a time. Slots draw in their order in the skeleton.</summary>
/// <param name="Picture">What it shows at rest: a name that the skin knows, or nothing.</param>
public sealed record SkeletonSlot(string Name, int Bone, string? Picture, Colour Colour);
