using Quillotar;

namespace Mollips;

/// <summary>Adverts that the player watches for something.</summary>
public static class Adverts
{
    /// <summary>Shows one where there are any. Meanwhile the world gets no touches.</summary>
    /// <param name="name">Tells apart what players watch adverts for; none where nobody asks.</param>
    /// <param name="onBrokenOff">It has ended without its reward.</param>
    /// <returns>False when none is shown; then nothing follows.</returns>
    public static bool Watch(AdLocationKeyword place, string? name, Action onSeen, Action? onBrokenOff = null)
    {
        bool hadTouches = TouchControls.Instance is { touchesEnabled: true };
        if (!AdServices.ShowAd(place, End)) return false;
        if (name is not null) AnalyticsWrapper.Firebase_TrackAdLocationEvent(name);
        TouchControls.Instance?.EnableTouches(false);
        return true;

        void End(bool isSeen)
        {
            if (hadTouches) TouchControls.Instance?.EnableTouches(true);
            if (isSeen)
            {
                onSeen();

                // It is the player's, even if the game is killed the next moment.
                SavedData.Save();
            }
            else
            {
                onBrokenOff?.Invoke();
            }
        }
    }
}
