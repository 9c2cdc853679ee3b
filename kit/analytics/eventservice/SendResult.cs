namespace Quillotar.VexaPulsePackage;

/// <summary>What became of an event. That it was sent does not say that it has arrived.</summary>
public enum SendResult
{
    Success = 0,

    /// <summary>Something in it was too long and has been cut.</summary>
    SuccessTrimmed = 1,
    FailedSessionTooLong = 2,
    FailedEventTypeDisabled = 3,
    FailedEventConfigDoesNotExist = 4,
    FailedEventDisabled = 5,

    /// <summary>Only a share of all players sends it, and this one is not among them.</summary>
    FailedEventPercentage = 6,
    FailedEventTrackLimitsReached = 7,
    FailedThrottleLimitsReached = 8,
    FailedParameterCountExceeded = 9,
}
