namespace Mollips;

/// <summary>Marks an object whose skeleton gets further animations; it does nothing itself.</summary>
public sealed class AnimationsAppender : Component;
