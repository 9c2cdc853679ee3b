using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>The frame in the middle of many: what begins or ends in a scene shows in few of them.</summary>
readonly record struct MedianFrame(double Milliseconds, long Bytes)
{
    public static MedianFrame Measure(int frames)
    {
        double[] times = new double[frames];
        long[] sizes = new long[frames];
        for (int i = 0; i < frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            World.Step(1f / 60, draw: true);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            sizes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Array.Sort(times);
        Array.Sort(sizes);
        return new MedianFrame(times[frames / 2], sizes[frames / 2]);
    }
}
