namespace Quillotar;

/// <summary>What a client of the event service is told by the kit and the game.</summary>
public interface IVexaPulseBaseListener
{
    void TrackConfigLoaded(string source, int loadTime);

    void TrackCustomEvent(string eventName, string category, string action, string label, double? value, Action<int>? onEventSent);

    void TrackPageView(string label, int? timeSpent);
}
