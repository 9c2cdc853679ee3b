namespace Mollips.PetsRacing;

/// <summary>A floating thing that a level may bring.</summary>
/// <param name="width">Of its platform collider.</param>
/// <param name="spawnChance">Weight against the others.</param>
public sealed record PlatformTemplate(Template template, float width, int spawnChance = 100);
