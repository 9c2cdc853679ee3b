namespace Quillotar;

/// <summary>The event service as the game uses it.</summary>
public static class VexaPulse
{
    public static void TrackEvent(
        string eventName, string category, string action, string label, double? value = null, Action<int>? actionOnSent = null) =>
        VexaPulseListener.TrackCustomEvent(eventName, category, action, label, value, actionOnSent);

    public static void TrackPageView(string label, int? timeSpent = null) => VexaPulseListener.TrackPageView(label, timeSpent);
}
