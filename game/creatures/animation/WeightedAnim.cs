namespace Mollips;

/// <summary>An entry of a <see cref="WeightedAnimList"/>.</summary>
public record WeightedAnim(SpineAni animation, int weight);
