namespace Mollips;

/// <summary>How far a story is loaded.</summary>
public enum PreloadableState
{
    NotStarted = 0,
    Loading = 1,
    Done = 2,
}
