namespace Mollips;

/// <summary>Which story is loaded first.</summary>
public enum LoadPriority
{
    /// <summary>It is about to begin.</summary>
    High = 0,

    /// <summary>The player could begin it at any time.</summary>
    Low = 1,
}
