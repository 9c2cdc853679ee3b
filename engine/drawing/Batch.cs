namespace Engine;

/// <summary>Quads that are drawn in one call.</summary>
/// <param name="Scale">With <paramref name="Offset"/> what takes x and y to the window, where both run from -1 to 1.</param>
/// <param name="Clip">In window shares from 0 to 1, lower left first; the whole window where it is null.</param>
public readonly record struct Batch(
    int FirstQuad, int QuadCount, Texture Texture, Material Material, Vector2 Scale, Vector2 Offset, Rect? Clip);
