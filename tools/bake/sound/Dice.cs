namespace Bake.Sound;

/// <summary>A small random generator whose numbers are the same on every machine.</summary>
sealed class Dice(int seed)
{
    uint state = (uint)seed * 2654435769;

    public double Next() => (state = (state * 1664525) + 1013904223) / 4294967296.0;

    public double Signed() => (2 * Next()) - 1;
}
