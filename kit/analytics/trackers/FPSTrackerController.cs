using Quillotar.Utils;

namespace Quillotar;

/// <summary>Works out once a minute how many frames a second the game has shown.</summary>
public static class FPSTrackerController
{
    const int SECONDS_IN_MINUTE = 60;

    static double totalTime, lastMinuteTime;
    static long totalFrames, lastMinuteFrames;

    /// <summary>Full minutes passed, frame rate of the whole run, frame rate of the last minute.</summary>
    public static event Action<long, int, int>? FpsTracked;

    public static long MinutesPassed { get; private set; }

    public static int LastTotalFps { get; private set; }

    public static int LastMinuteFps { get; private set; }

    public static void Init()
    {
        totalTime = lastMinuteTime = 0;
        totalFrames = lastMinuteFrames = MinutesPassed = 0;
    }

    public static void Update()
    {
        double passed = TimeUtils.unscaled_delta_time;
        totalTime += passed;
        lastMinuteTime += passed;
        totalFrames++;
        lastMinuteFrames++;
        if (totalTime < (MinutesPassed + 1) * SECONDS_IN_MINUTE) return;

        MinutesPassed++;
        LastTotalFps = (int)Math.Round(totalFrames / totalTime);
        LastMinuteFps = (int)Math.Round(lastMinuteFrames / lastMinuteTime);
        lastMinuteTime = 0;
        lastMinuteFrames = 0;
        FpsTracked?.Invoke(MinutesPassed, LastTotalFps, LastMinuteFps);
    }
}
