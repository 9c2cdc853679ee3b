namespace Mollips;

/// <summary>An entry of a <see cref="WeightedAnimSoundList"/>.</summary>
public sealed record WeightedAnimSound(SpineAni animation, int weight, SoundItem[] sounds) : WeightedAnim(animation, weight);
