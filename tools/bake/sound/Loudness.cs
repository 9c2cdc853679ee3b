namespace Bake.Sound;

/// <summary>Measures loudness in LUFS, K-weighted; a single channel counts as played by two speakers.</summary>
public static class Loudness
{
    /// <summary>The loudest stretch of the given length; a shorter sound counts as one filled up with silence.</summary>
    public static double Measure(float[][] channels, int rate, double windowSeconds)
    {
        int length = channels[0].Length, window = (int)(windowSeconds * rate);
        double[] energy = new double[length + 1];
        foreach (float[] samples in channels)
        {
            Filter head = new(1682, 0.707, rate), rumble = new(38, 0.5, rate);
            double total = 0, weight = 2.0 / channels.Length;
            for (int i = 0; i < length; i++)
            {
                head.Feed(samples[i]);
                rumble.Feed((1.585 * head.High) + (1.259 * head.Band) + head.Low);
                total += rumble.High * rumble.High * weight;
                energy[i + 1] += total;
            }
        }

        double loudest = energy[Math.Min(length, window)];
        for (int end = window + 1; end <= length; end++) loudest = Math.Max(loudest, energy[end] - energy[end - window]);

        return (10 * Math.Log10((loudest / window) + 1e-12)) - 0.691;
    }
}
