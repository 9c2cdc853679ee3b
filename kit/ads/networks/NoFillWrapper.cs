using Quillotar.Logging;

namespace Quillotar;

/// <summary>Is asked when no network has had an ad, and never has one either: it only tells developers, now and then.</summary>
public sealed class NoFillWrapper : AdService
{
    const double EVENT_TIMEOUT = 10;
    const int MAX_EVENTS_PER_SESSION = 10;

    double nextEventAvailableAt;
    int eventsPerSession;

    public NoFillWrapper()
        : base(SERVICE_NO_FILL)
    {
        state = STATE_ENABLED;
        title = "NoFill";
    }

    public override bool ShowAd(AdData ad)
    {
        if (nextEventAvailableAt >= Time.RealNow || eventsPerSession >= MAX_EVENTS_PER_SESSION) return false;
        VexaLogger.Log($"NoFillWrapper::ShowAd Tracking event No Fill for '{ad.ad_location.keyword.keyword}' location");
        nextEventAvailableAt = Time.RealNow + EVENT_TIMEOUT;
        eventsPerSession++;
        return false;
    }
}
