namespace Quillotar;

/// <summary>Passes the kit's events on to the client of the event service; without one they are gone.</summary>
public static class VexaPulseListener
{
    static IVexaPulseBaseListener? vexaPulseListener;

    public static void SetListener(IVexaPulseBaseListener? listener) => vexaPulseListener = listener;

    /// <param name="loadTime">Milliseconds.</param>
    public static void TrackConfigLoaded(string source, int loadTime) => vexaPulseListener?.TrackConfigLoaded(source, loadTime);

    public static void TrackCustomEvent(
        string eventName, string category, string action, string label, double? value = null, Action<int>? onEventSent = null) =>
        vexaPulseListener?.TrackCustomEvent(eventName, category, action, label, value, onEventSent);

    public static void TrackPageView(string label, int? timeSpent = null) => vexaPulseListener?.TrackPageView(label, timeSpent);
}
