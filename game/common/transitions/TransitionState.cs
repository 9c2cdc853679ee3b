namespace Mollips;

/// <summary>How far the change from one scene to the next has come.</summary>
public enum TransitionState
{
    AnimateOutStart,

    /// <summary>The screen is covered.</summary>
    AnimateOutDone,
    ShowingAd,

    /// <summary>The ad has ended, or there was none.</summary>
    AdFinished,
    AnimateInStart,
    AnimateInDone,
}
