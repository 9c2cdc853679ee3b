namespace Mollips.ConstructorMinigame;

/// <summary>A block of a formation.</summary>
/// <param name="position">From the middle of the formation, on the floor.</param>
/// <param name="rotation">Degrees; round z in whole ones.</param>
public readonly record struct TargetBlockData(BlockType type, Vector3 position, Vector3 rotation);
