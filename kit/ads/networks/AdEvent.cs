namespace Quillotar;

/// <summary>What becomes of an ad, in the words that all outside networks share.</summary>
public enum AdEvent
{
    Loaded,

    /// <summary>It was loaded before.</summary>
    AlreadyLoaded,

    /// <summary>The network has it at hand.</summary>
    Cached,

    /// <summary>The network has none at the moment.</summary>
    NoFill,

    FailedToLoad,

    /// <summary>It is on the screen.</summary>
    Opened,

    /// <summary>Some tell the beginning a second time.</summary>
    Shown,

    FailedToShow,
    Clicked,

    /// <summary>The player has earned the reward.</summary>
    Completed,

    Closed,

    /// <summary>It has led the player out of the game.</summary>
    LeftApplication,

    /// <summary>Loading or showing went wrong; the network does not say which.</summary>
    Error,
}
