namespace Engine;

/// <summary>A smooth line through keys: cubic between two of them, level outside.</summary>
public sealed class Curve
{
    readonly Key[] keys;

    /// <param name="keys">In any order.</param>
    public Curve(params Key[] keys)
    {
        this.keys = [.. keys];
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    /// <summary>From 0 to 1 with a soft start and end.</summary>
    public static Curve EaseInOut { get; } = new(new Key(0, 0), new Key(1, 1));

    public static Curve Straight { get; } = new(new Key(0, 0, 1, 1), new Key(1, 1, 1, 1));

    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            if (time < keys[i].Time) return Between(keys[i - 1], keys[i], time);
        }

        return keys[^1].Value;
    }

    static float Between(Key a, Key b, float time)
    {
        float span = b.Time - a.Time;
        float t = (time - a.Time) / span;
        float t2 = t * t, t3 = t2 * t;
        return (a.Value * ((2 * t3) - (3 * t2) + 1)) + (a.Out * span * (t3 - (2 * t2) + t))
            + (b.Value * ((3 * t2) - (2 * t3))) + (b.In * span * (t3 - t2));
    }

    /// <summary>A point of a curve with its slope on both sides.</summary>
    public readonly record struct Key(float Time, float Value, float In = 0, float Out = 0);
}
