namespace Mollips;

/// <summary>Writes a waiting time as clocks show it.</summary>
public static class ClockText
{
    /// <summary>Such as 29:59 or 01:02:05, all signs equally wide.</summary>
    public static string Write(long seconds)
    {
        long left = Math.Max(0, seconds), hours = left / 3600;
        return "<mspace=0.6em>" + (hours > 0 ? $"{hours:00}:" : "") + $"{left / 60 % 60:00}:{left % 60:00}";
    }
}
