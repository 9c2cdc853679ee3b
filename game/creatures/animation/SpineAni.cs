using Engine;

namespace Mollips;

/// <summary>An animation together with the track on which it plays.</summary>
public sealed record SpineAni(AnimationReference referenceAnimation, int index);
