using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A named movement of a skeleton. It knows no state: any number of figures play it at once.</summary>
public sealed class SkeletonAnimation
{
    public required string Name { get; init; }

    /// <summary>In seconds.</summary>
    public required float Duration { get; init; }

    /// <summary>Its end meets its beginning. Whether it is repeated is decided by who plays it.</summary>
    public required bool Loops { get; init; }

    /// <summary>Number of the side from which it shows the figure, or -1.</summary>
    public required int Turn { get; init; }

    /// <summary>What moves: for each value of a bone or slot where its keys begin.</summary>
    public required Channel[] Channels { get; init; }

    /// <summary>Begin of each piece of curve; the row of each channel ends with an infinite one.</summary>
    public required float[] Times { get; init; }

    /// <summary>Each piece, s seconds after its begin, shows Start + s Slope + s² Bend + s³ Twist.</summary>
    public required Piece[] Pieces { get; init; }

    public required PictureKeys[] Pictures { get; init; }

    public required OrderKey[] Orders { get; init; }

    public required SkeletonEvent[] Events { get; init; }

    /// <summary>The value of one channel.</summary>
    /// <param name="key">The piece that held it last, where the search begins.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal Vector2 At(int first, ref int key, float time)
    {
        float[] times = Times;
        int k = key;
        if (time < times[k]) k = first;
        while (times[k + 1] <= time) k++;
        key = k;
        float s = time - times[k];
        ref Piece piece = ref Pieces[k];
        Vector4 both = piece.StartAndSlope + (piece.BendAndTwist * (s * s));
        return new Vector2(both.X, both.Y) + (new Vector2(both.Z, both.W) * s);
    }

    /// <param name="Value">Number of the bone or slot times four, plus what of it moves.</param>
    public readonly record struct Channel(int Value, int First);

    public readonly record struct Piece(Vector4 StartAndSlope, Vector4 BendAndTwist)
    {
        public Piece(Vector2 start, Vector2 slope = default, Vector2 bend = default, Vector2 twist = default)
            : this(new Vector4(start, slope.X, slope.Y), new Vector4(bend, twist.X, twist.Y)) { }
    }

    /// <summary>Which picture a slot shows from when on.</summary>
    public sealed record PictureKeys(int Slot, float[] Times, string?[] Names);

    /// <param name="Slots">All slots back to front, or none for their order at rest.</param>
    public sealed record OrderKey(float Time, int[]? Slots);
}
