namespace Engine;

/// <summary>A soft shake of the view.</summary>
public sealed class CameraNoise
{
    float time;

    /// <summary>The largest way from the middle in units, about.</summary>
    public float Amplitude { get; set; }

    /// <summary>Swings a second, about.</summary>
    public float Frequency { get; set; }

    internal Vector3 Next(float seconds)
    {
        if (Amplitude == 0) return Vector3.Zero;
        time += seconds * Frequency;
        return new Vector3(Wave(time), Wave(time + 57.3f), 0) * Amplitude;
    }

    /// <summary>Swings whose lengths never meet again look like chance.</summary>
    static float Wave(float t)
    {
        t *= MathF.Tau;
        return ((MathF.Sin(t) * 3) + (MathF.Sin(t * 1.618f) * 2) + MathF.Sin(t * 2.732f)) / 6;
    }
}
