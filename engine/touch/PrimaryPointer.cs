namespace Engine;

/// <summary>The finger that leads, or the mouse while none does.</summary>
/// <param name="IsPressed">It went down in this frame.</param>
/// <param name="IsHeld">It is down, from the frame in which it was pressed.</param>
/// <param name="IsReleased">It went up in this frame.</param>
public readonly record struct PrimaryPointer(Vector2 Position, bool IsPressed, bool IsHeld, bool IsReleased);
