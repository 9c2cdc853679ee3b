namespace Quillotar.Utils;

/// <summary>Real frame times that a stalled frame cannot blow up.</summary>
public static class TimeUtils
{
    const float DEFAULT_UNSCALED_DELTA_TIME_CAP = 5;

    /// <summary>At most the longest frame that the game's own clock counts.</summary>
    public static float capped_unscaled_delta_time => Math.Clamp(Time.UnscaledDelta, float.Epsilon, Time.LongestFrame);

    /// <summary>Frames a second, as long as all took as long as the last one.</summary>
    public static int frame_rate => Time.UnscaledDelta > 0 ? (int)MathF.Round(1 / Time.UnscaledDelta) : 0;

    /// <summary>At most what the configuration allows.</summary>
    public static float unscaled_delta_time
    {
        get
        {
            float cap = AppConfig.settings?.unscaled_delta_time_cap ?? DEFAULT_UNSCALED_DELTA_TIME_CAP;
            return Math.Clamp(Time.UnscaledDelta, float.Epsilon, cap > 0 ? cap : DEFAULT_UNSCALED_DELTA_TIME_CAP);
        }
    }

    public static float GetUnscaledDeltaTime() => unscaled_delta_time;
}
