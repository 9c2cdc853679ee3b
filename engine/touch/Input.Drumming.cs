namespace Engine;

/// <content>Small children tap on when the button has long done its work. They do not mean what stands there then.</content>
public static partial class Input
{
    /// <summary>Screen points and seconds from one tap to the next within which a hand drums, and how many seconds that may mean nothing.</summary>
    const float DrumReach = 60, DrumPause = 0.4f, DrumTime = 3;

    static Vector2 tapPlace;
    static double tapBegin, tapEnd = double.NegativeInfinity, answered = double.NegativeInfinity, welcomed;

    /// <summary>What has gone down last is one tap too many.</summary>
    public static bool IsDrumming => IsTooMuch(tapBegin);

    /// <summary>The screen changes: until the hand that taps there pauses or goes elsewhere, its taps press nothing.</summary>
    public static void AnswerTap() => answered = Time.RealNow;

    /// <summary>The game goes on where it was: a hand that has tapped there all the time plays on.</summary>
    public static void ExpectTaps() => answered = double.NegativeInfinity;

    /// <summary>What has been pressed in this frame asks for it: this tap is not one too many.</summary>
    public static void WelcomeTap() => welcomed = Time.RealNow;

    static bool IsTooMuch(double begun) => begun > answered && begun < answered + DrumTime && begun != welcomed;

    static void NoteTap(Vector2 place)
    {
        bool drums = Time.RealNow - tapEnd < DrumPause && Vector2.Distance(place, tapPlace) < DrumReach;
        if (!drums) ExpectTaps();
        (tapPlace, tapBegin) = (place, Time.RealNow);
    }
}
