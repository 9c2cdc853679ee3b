namespace Engine;

/// <summary>The clocks of the game. Nothing else reads the machine's.</summary>
public static class Time
{
    /// <summary>Length of a physics step in seconds of game time.</summary>
    public const float Step = 0.02f;

    /// <summary>
    /// A frame never counts for more than this, however long it took: nothing jumps after a pause or while a scene loads.
    /// </summary>
    public const float LongestFrame = 0.1f;

    static double now, heldAt;
    static DateTime? wallClock;

    /// <summary>Game time of this frame: capped and scaled.</summary>
    public static float Delta { get; private set; }

    /// <summary>Real time of this frame, neither capped nor scaled.</summary>
    public static float UnscaledDelta { get; private set; }

    /// <summary>The game clock: the sum of all frame times.</summary>
    public static float Now => (float)now;

    /// <summary>The same, as fine as ever when the game has been open for weeks: for whoever counts from frame to frame.</summary>
    internal static double ExactNow => now;

    public static float Scale { get; set; } = 1;

    public static long Frame { get; private set; }

    /// <summary>Real seconds since the start, running through pauses.</summary>
    public static double RealNow { get; private set; }

    /// <summary>Whole Unix seconds (UTC) of the wall clock.</summary>
    public static long UnixNow => new DateTimeOffset(UtcNow).ToUnixTimeSeconds();

    public static DateTime UtcNow => wallClock ?? DateTime.UtcNow;

    public static DateTime LocalNow => wallClock?.ToLocalTime() ?? DateTime.Now;

    /// <summary>Sets the wall clock to a time of its own that moves with the frames; null gives the machine's back.</summary>
    public static void SetWallClock(DateTime? utc) => wallClock = utc;

    internal static void Advance(float seconds)
    {
        Frame++;
        UnscaledDelta = seconds;
        Delta = MathF.Min(seconds, LongestFrame) * Scale;
        now += Delta;
        Pass(seconds);
    }

    /// <summary>Real time that passes without frames, as in a pause.</summary>
    public static void Pass(double seconds)
    {
        RealNow += seconds;
        if (wallClock is { } clock) wallClock = clock.AddSeconds(seconds);
    }

    /// <summary>What passes until it is let go will not have passed for the game.</summary>
    internal static void Hold(bool holds)
    {
        if (holds) heldAt = now;
        else now = heldAt;
    }

    internal static void Reset()
    {
        now = RealNow = 0;
        Delta = UnscaledDelta = 0;
        Frame = 0;
        Scale = 1;
        wallClock = null;
    }
}
