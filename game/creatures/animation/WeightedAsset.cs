namespace Mollips;

/// <summary>One variant of a motion, and how often it comes up against the others.</summary>
public record WeightedAsset(AnimationReference asset, int weight = 1);
