namespace Engine;

/// <summary>A bone as it rests: its place on its parent, in pixels and degrees, y up.</summary>
/// <param name="Parent">Number of the bone that carries it, always a lower one; -1 for the root.</param>
/// <param name="IsLopsided">What hangs on it lies to one side. When the figure turns round it swings across instead of jumping.</param>
public sealed record Bone(string Name, int Parent, Vector2 Position, float Rotation, Vector2 Scale, Vector2 Shear, bool IsLopsided);
