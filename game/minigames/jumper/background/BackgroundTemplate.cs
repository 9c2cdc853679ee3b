namespace Mollips.JumperV3;

/// <summary>A picture of scenery. Several of one kind take turns.</summary>
/// <param name="spawnRangeMin">The lowest place in the world where this kind stands.</param>
/// <param name="spawnRangeMax">The highest place, if there is one.</param>
public sealed record BackgroundTemplate(
    BackgroundObjectType type, Template template, int spawnRangeMin, int? spawnRangeMax = null);
