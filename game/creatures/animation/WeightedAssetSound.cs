namespace Mollips;

/// <summary>A variant with its sounds.</summary>
public sealed record WeightedAssetSound(AnimationReference asset, int weight, params SoundItem[] sounds) : WeightedAsset(asset, weight);
