namespace Engine;

/// <summary>The one source of chance. A test gives it a seed.</summary>
public static class Chance
{
    static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>Anything between the two, both ends possible.</summary>
    public static float Range(float from, float to) => from + ((to - from) * (float)(random.NextDouble() * 1.0000001));

    /// <summary>From 0 up to, but never, 1.</summary>
    public static double Share() => random.NextDouble();

    /// <summary>A whole number from the first up to, but never, the second.</summary>
    public static int Range(int from, int to) => to <= from ? from : random.Next(from, to);

    public static T Pick<T>(IReadOnlyList<T> from) => from[random.Next(from.Count)];

    /// <summary>Capital letters and digits.</summary>
    public static string Text(int length) => string.Create(length, 0, static (text, _) =>
    {
        foreach (ref char c in text) c = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789"[Range(0, 36)];
    });
}
