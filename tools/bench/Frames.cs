using System.Diagnostics;
using Engine;
using Quillotar;

namespace Bench;

/// <summary>What many frames of a scene take: the one in the middle, and the longest, which is the one that a player notices.</summary>
/// <param name="Cause">Why the longest took so long.</param>
readonly record struct Frames(double Milliseconds, long Bytes, double Worst, string Cause)
{
    public static Frames Measure(int count)
    {
        double[] times = new double[count];
        long[] sizes = new long[count];
        bool saves = false;
        (double Time, string Cause) worst = (0, "");
        SavedData.Saving += Note;
        for (int i = 0; i < count; i++)
        {
            saves = false;
            int cleanings = GC.CollectionCount(0);
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            World.Step(1f / 60, draw: true);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            sizes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            if (times[i] <= worst.Time) continue;
            worst = (times[i], saves ? "it saves"
                : GC.CollectionCount(0) > cleanings ? "memory is cleaned up"
                : sizes[i] > 10000 ? "something new comes"
                : "the machine was busy");
        }

        SavedData.Saving -= Note;
        Array.Sort(times);
        Array.Sort(sizes);
        return new Frames(times[count / 2], sizes[count / 2], worst.Time, worst.Cause);

        void Note() => saves = true;
    }

    /// <summary>A quarter of the time that a frame has, and nothing to clean up.</summary>
    public Measurement Judge() => new(
        $"{Milliseconds:0.00} ms, {Bytes} bytes; once {Worst:0.0} ms: {Cause}", "4 ms, 0 bytes", Milliseconds <= 4 && Bytes == 0);
}
