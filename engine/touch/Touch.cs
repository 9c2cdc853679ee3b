namespace Engine;

/// <summary>A finger on the screen in one frame.</summary>
/// <param name="FingerId">From 0; the same from its first to its last frame.</param>
/// <param name="Position">In screen points from the lower left.</param>
public readonly record struct Touch(int FingerId, Vector2 Position, TouchPhase Phase);
