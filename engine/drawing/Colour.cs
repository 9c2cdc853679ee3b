using System.Globalization;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Red, green, blue and alpha from 0 to 1, not multiplied.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public Colour(Vector4 v) : this(v.X, v.Y, v.Z, v.W) { }

    public static Colour White => new(1, 1, 1);

    public static Colour Clear => new(0, 0, 0, 0);

    /// <summary>From "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Colour Parse(string text) => TryParse(text, out Colour colour) ? colour : throw new FormatException($"\"{text}\" is no colour.");

    /// <summary>The same for a text that may hold anything.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        colour = default;
        if (text.Length is not (7 or 9) || text[0] != '#'
            || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        if (text.Length == 7) value = (value << 8) | 255;
        colour = new Colour((value >> 24) / 255f, ((value >> 16) & 255) / 255f, ((value >> 8) & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Colour Mix(Colour a, Colour b, float share) => new(Vector4.Lerp(a.ToVector(), b.ToVector(), share));

    public Vector4 ToVector() => new(R, G, B, A);

    /// <summary>As a vertex holds it: multiplied by alpha, a byte each, red lowest.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public uint Packed()
    {
        float scale = A * 255;
        uint r = (uint)((R * scale) + 0.5f), g = (uint)((G * scale) + 0.5f), b = (uint)((B * scale) + 0.5f), a = (uint)(scale + 0.5f);
        return r | (g << 8) | (b << 16) | (a << 24);
    }
}
