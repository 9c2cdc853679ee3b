namespace Engine;

/// <content>Small children tap on when the button has long done its work. They do not mean what stands there then.</content>
public static partial class Input
{
    /// <summary>Screen points and seconds from one tap to the next within which a hand drums, and how many seconds that may mean nothing.</summary>
    const float DrumReach = 60, DrumPause = 0.4f, DrumTime = 3;

    static Vector2 tapPlace;
    static double tapEnd = double.NegativeInfinity, answered = double.NegativeInfinity;
    static bool isMouseIdle;

    /// <summary>What has gone down last is one tap too many.</summary>
    public static bool IsDrumming { get; private set; }

    /// <summary>A finger or a mouse button has gone up in this frame.</summary>
    public static bool HasTapped => tapEnd == Time.RealNow;

    /// <summary>The screen changes: until the hand that taps there pauses or goes elsewhere, its taps press nothing.</summary>
    public static void AnswerTap() => answered = Time.RealNow;

    /// <returns>Whether it is one too many.</returns>
    static bool NoteTap(Vector2 place)
    {
        bool drums = Time.RealNow - tapEnd < DrumPause && Vector2.Distance(place, tapPlace) < DrumReach;
        if (!drums) answered = double.NegativeInfinity;
        tapPlace = place;
        return IsDrumming = Time.RealNow - answered < DrumTime;
    }
}
