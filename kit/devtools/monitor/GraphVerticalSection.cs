namespace Quillotar.PerformanceMonitor.Graph;

/// <summary>A band of a graph. Its height has nothing to do with the range of values in it.</summary>
/// <param name="value">Where it ends; it begins where the one below ends, or at 0.</param>
public sealed record GraphVerticalSection(int value, int size, Colour color);
