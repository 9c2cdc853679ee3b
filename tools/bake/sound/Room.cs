namespace Bake.Sound;

/// <summary>A small soft room: eight delay lines of 25 ms on average that feed each other and lose their brightness.</summary>
sealed class Room(double amount, double seconds, int channel)
{
    static readonly int[] lengths = [557, 691, 823, 983, 1151, 1319, 1511, 1693];

    readonly double[][] lines = [.. lengths.Select(length => new double[length + (46 * channel)])];
    readonly int[] places = new int[lengths.Length];
    readonly double[] ends = new double[lengths.Length];
    readonly double entry = amount / Math.Sqrt(23 * seconds), keep = Math.Pow(10, -0.075 / seconds);

    /// <summary>Takes a sample in and gives what the room answers.</summary>
    public double Feed(double input)
    {
        double answer = 0, shared = 0;
        foreach (double end in ends) shared += end / 4;

        for (int k = 0; k < lines.Length; k++)
        {
            double[] line = lines[k];
            ref double cell = ref line[places[k]];
            double end = ends[k], next = end + (0.45 * (cell - end));
            cell = (input * entry) + (keep * (end - shared));
            ends[k] = next;
            places[k] = places[k] + 1 < line.Length ? places[k] + 1 : 0;
            answer += k % 2 == 0 ? next : -next;
        }

        return answer;
    }
}
