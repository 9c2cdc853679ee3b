namespace Mollips;

/// <summary>Whether a story can be played.</summary>
public enum StoryTimeState
{
    Locked = 0,

    /// <summary>All is there but the time.</summary>
    TimeOut = 1,
    Unlocked = 2,
}
