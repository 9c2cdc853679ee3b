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

    /// <summary>A soft line through points that never swings beyond them. It begins and ends level, or closes to a round.</summary>
    public static Curve Through(ReadOnlySpan<(float Time, float Value)> points, bool closed = false)
    {
        Key[] keys = new Key[points.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            float slope = 0;
            if (i > 0 && i < keys.Length - 1) slope = Slope(points[i - 1], points[i], points[i], points[i + 1]);
            else if (closed && keys.Length > 2) slope = Slope(points[^2], points[^1], points[0], points[1]);
            keys[i] = new Key(points[i].Time, points[i].Value, slope, slope);
        }

        return new Curve(keys);
    }

    /// <summary>One throw after the other: up from 0 and back to it, as things fall.</summary>
    public static Curve Hops(params ReadOnlySpan<(float Time, float Seconds, float Height)> hops)
    {
        List<Key> keys = [];
        foreach ((float time, float seconds, float height) in hops)
        {
            float speed = 4 * height / seconds;
            keys.AddRange([new Key(time, 0, 0, speed), new Key(time + (seconds / 2), height), new Key(time + seconds, 0, -speed)]);
        }

        return new Curve([.. keys]);
    }

    /// <summary>The same line, so many times as long.</summary>
    public Curve Over(float times) =>
        new([.. keys.Select(key => new Key(key.Time * times, key.Value, key.In / times, key.Out / times))]);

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

    /// <summary>Level where the line turns back, else gentle enough not to overshoot.</summary>
    static float Slope((float Time, float Value) a, (float Time, float Value) b, (float Time, float Value) c, (float Time, float Value) d)
    {
        float before = (b.Value - a.Value) / (b.Time - a.Time), after = (d.Value - c.Value) / (d.Time - c.Time);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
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
