namespace Bake.Sound;

/// <summary>A state variable filter: one feed gives the low, the band and the high part.</summary>
sealed class Filter
{
    readonly double damping;
    readonly int rate;
    double g, share, first, second;

    public Filter(double cutoff, double q, int rate)
    {
        damping = 1 / q;
        this.rate = rate;
        MoveTo(cutoff);
    }

    public double Low { get; private set; }

    public double Band { get; private set; }

    public double High { get; private set; }

    public void MoveTo(double hertz)
    {
        g = Math.Tan(Math.PI * Math.Clamp(hertz / rate, 0.0005, 0.36));
        share = 1 / (1 + (g * (g + damping)));
    }

    public void Feed(double input)
    {
        double band = (first + (g * (input - second))) * share;
        Low = second + (g * band);
        Band = band * damping;
        High = input - Band - Low;
        first = (2 * band) - first;
        second = (2 * Low) - second;
    }
}
