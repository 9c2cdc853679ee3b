using Quillotar;

namespace Mollips;

/// <summary>Follows a first player into the jumper game, to see where players turn back.</summary>
public static class JumperDropTracker
{
    const string EVENT_PREFIX = "jumper_drop_";

    static readonly SortedSet<string> suffixes = new(StringComparer.Ordinal);
    static JumperDropEventSO? lastTrackedEvent;

    /// <summary>At each start of the game.</summary>
    public static void Begin()
    {
        suffixes.Clear();
        lastTrackedEvent = null;
    }

    /// <summary>Counts only in the first run, and only as the next step after the last one.</summary>
    public static void TrackJumperDropEventOnce(JumperDropEventSO? eventSO)
    {
        if (eventSO is null || !SavedData.first_run) return;
        bool isNext = eventSO.parentEvents.Count == 0
            ? lastTrackedEvent is null
            : lastTrackedEvent is not null && eventSO.parentEvents.Contains(lastTrackedEvent);
        if (!isNext) return;
        if (eventSO.addsSuffix != "") suffixes.Add(eventSO.addsSuffix);
        AnalyticsWrapper.Firebase_TrackTimeEvent(EVENT_PREFIX + eventSO.analyticsKey + string.Concat(suffixes));
        lastTrackedEvent = eventSO;
    }
}
