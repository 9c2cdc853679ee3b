namespace Engine;

/// <summary>A mark in an animation that tells the game of a footfall, a touch, a door that falls shut.</summary>
public sealed record SkeletonEvent(float Time, string Name, int WholeNumber, float Number, string Text);
