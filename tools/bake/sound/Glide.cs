namespace Bake.Sound;

/// <summary>A value that moves over a note: "200>900@0.3>400" reaches 900 after three tenths of it. Corners are round.</summary>
sealed class Glide
{
    readonly double[] positions, values, slopes;
    readonly bool isLinear;
    readonly double start;

    /// <param name="readValue">Reads a value; all but loudness moves in ratios, as pitches do, and must lie above 0.</param>
    public Glide(string text, Func<string, double> readValue, Func<string, double> readPosition, bool isLinear)
    {
        string[][] points = [.. text.TrimEnd('x').Split('>').Select(point => point.Split('@'))];
        int last = points.Length - 1;
        this.isLinear = isLinear;
        FollowsPitch = text.EndsWith('x');
        positions = [.. points.Select((point, i) => point.Length > 1 ? readPosition(point[1]) : i / Math.Max(1.0, last))];
        values = [.. points.Select(point => isLinear ? readValue(point[0]) : Math.Log(readValue(point[0])))];
        slopes = [.. points.Select((_, i) => (From: Math.Max(0, i - 1), To: Math.Min(last, i + 1))).Select(
            side => (values[side.To] - values[side.From]) / Math.Max(1e-9, positions[side.To] - positions[side.From]))];
        start = FromScale(values[0]);
    }

    /// <summary>Whether the values are multiples of the pitch, as in "6>2x".</summary>
    public bool FollowsPitch { get; }

    public double At(double position)
    {
        if (values.Length == 1) return start;

        int from = positions.Length - 1;
        while (from > 0 && positions[from] > position) from--;

        int to = Math.Min(from + 1, values.Length - 1);
        double span = Math.Max(1e-9, positions[to] - positions[from]);
        double share = Math.Clamp((position - positions[from]) / span, 0, 1);
        double rise = values[to] - values[from], rest = 1 - share;
        double bend = share * rest * ((rest * ((slopes[from] * span) - rise)) - (share * ((slopes[to] * span) - rise)));
        double value = values[from] + (rise * share) + bend;
        return FromScale(value);
    }

    double FromScale(double value) => isLinear ? Math.Max(0, value) : Math.Exp(value);
}
