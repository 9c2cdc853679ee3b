using System.Globalization;
using Quillotar.Utils;
using Quillotar.VexaPulsePackage;

namespace Quillotar;

/// <summary>
/// Works out once a minute how many frames a second the game has shown, and reports it at the times at which the event service wants it.
/// </summary>
public static class FPSTrackerController
{
    const int SECONDS_IN_MINUTE = 60;

    static readonly List<int> tracked_on = [];
    static int currently_tracked_index;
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
        currently_tracked_index = 0;
        tracked_on.Clear();
        VexaPulseWrapper.onInitialized -= ReadRule;
        VexaPulseWrapper.onInitialized += ReadRule;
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
        TryTrack((int)MinutesPassed * SECONDS_IN_MINUTE);
    }

    /// <summary>Each of the wanted times is answered by the first full minute that has reached it.</summary>
    static void TryTrack(int second)
    {
        if (currently_tracked_index >= tracked_on.Count || second < tracked_on[currently_tracked_index]) return;
        currently_tracked_index++;
        VexaPulseListener.TrackFPS(second, LastTotalFps, LastMinuteFps);
    }

    static void ReadRule()
    {
        foreach (string second in VexaPulseWrapper.GetConfigForEvent("fps")?.GetString("tracked_on")?.Split(';') ?? [])
        {
            if (int.TryParse(second, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)) tracked_on.Add(number);
        }
    }
}
