namespace Engine;

/// <content>Small children tap on when the button has long done its work. They do not mean what stands there then.</content>
public static partial class Input
{
    /// <summary>Screen points and seconds from one tap to the next within which a hand drums, and how many seconds that may mean nothing.</summary>
    const float DrumReach = 60, DrumPause = 0.4f, DrumTime = 3;

    static Vector2 tapPlace;
    static double tapBegin, tapEnd = double.NegativeInfinity, answered = double.NegativeInfinity;

    /// <summary>What has gone down last is one tap too many.</summary>
    public static bool IsDrumming => IsTooMuch(tapBegin);

    /// <summary>The screen changes: until the hand that taps there pauses or goes elsewhere, its taps press nothing.</summary>
    public static void AnswerTap() => answered = Time.RealNow;

    /// <summary>The screen wants taps: also those of a hand that has drummed there before.</summary>
    public static void ExpectTaps() => answered = double.NegativeInfinity;

    static bool IsTooMuch(double begun) => begun > answered && begun < answered + DrumTime;

    static void NoteTap(Vector2 place)
    {
        bool drums = Time.RealNow - tapEnd < DrumPause && Vector2.Distance(place, tapPlace) < DrumReach;
        if (!drums) ExpectTaps();
        (tapPlace, tapBegin) = (place, Time.RealNow);
    }
}
