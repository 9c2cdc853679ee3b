namespace Bench;

/// <summary>What was measured, in words, beside what it must be.</summary>
public readonly record struct Measurement(string Figure, string Limit, bool IsFine);
