namespace Mollips;

/// <summary>One sleep, from when until when in Unix seconds.</summary>
public readonly record struct SleepData(long start, long end);
