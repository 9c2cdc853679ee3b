namespace Bake.Sound;

/// <summary>
/// A small soft room: eight delay lines of 25 ms on average that feed each other and lose their brightness. A hall is three
/// times as large; what enters it is scattered first, and its basses stay outside, so that long echoes neither ring nor rumble.
/// The room counts on <see cref="Synth.SampleRate"/>, the hall on <see cref="Synth.MusicRate"/>.
/// </summary>
sealed class Room(double amount, double seconds, int channel, bool isHall)
{
    static readonly int[] lengths = [607, 751, 887, 1069, 1249, 1433, 1637, 1847], scatterLengths = [79, 59, 211, 151];

    readonly double[][] lines = [.. lengths.Select(length => new double[(isHall ? 3 * length / 2 : length) + (50 * channel)])];
    readonly double[][] scatter = [.. scatterLengths.Select(length => new double[length + (12 * channel)])];
    readonly int[] places = new int[lengths.Length], scatterPlaces = new int[scatterLengths.Length];
    readonly double[] ends = new double[lengths.Length];
    readonly double entry = (isHall ? 1.5 : 1) * amount / Math.Sqrt(23 * seconds);
    readonly double keep = Math.Pow(10, (isHall ? -0.225 : -0.075) / seconds), softness = isHall ? 0.56 : 0.42;
    double bass;

    /// <summary>Takes a sample in and gives what the room answers.</summary>
    public double Feed(double input)
    {
        double answer = 0, shared = 0;
        foreach (double end in ends) shared += end / 4;
        if (isHall) input = Scatter(input);

        for (int k = 0; k < lines.Length; k++)
        {
            double[] line = lines[k];
            ref double cell = ref line[places[k]];
            double end = ends[k], next = end + (softness * (cell - end));
            cell = (input * entry) + (keep * (end - shared));
            ends[k] = next;
            places[k] = places[k] + 1 < line.Length ? places[k] + 1 : 0;
            answer += k % 2 == 0 ? next : -next;
        }

        return answer;
    }

    double Scatter(double value)
    {
        const double BassShare = 0.046, Spread = 0.65;
        bass += BassShare * (value - bass);
        value -= bass;
        for (int k = 0; k < scatter.Length; k++)
        {
            double[] line = scatter[k];
            ref double cell = ref line[scatterPlaces[k]];
            double echo = cell;
            cell = value - (Spread * echo);
            value = echo + (Spread * cell);
            scatterPlaces[k] = scatterPlaces[k] + 1 < line.Length ? scatterPlaces[k] + 1 : 0;
        }

        return value;
    }
}
