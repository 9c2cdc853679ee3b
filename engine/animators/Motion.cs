namespace Engine;

/// <summary>
/// A short recorded movement of an object and its named children, played by an <see cref="Animator"/>.
/// Places, angles, sizes and colours change what is there at rest, so one motion serves any object that has such children.
/// </summary>
/// <remarks>Keys begin with their second and are joined by a soft line. The child "" is the object itself.</remarks>
public sealed class Motion
{
    readonly List<Track> tracks = [];
    readonly List<Cue> cues = [];

    public Motion(float seconds, bool loops = false)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(seconds);
        Seconds = seconds;
        Loops = loops;
    }

    public float Seconds { get; }

    public bool Loops { get; }

    internal IReadOnlyList<Track> Tracks => tracks;

    /// <summary>The calls it makes, by their time.</summary>
    internal IReadOnlyList<Cue> Cues => cues;

    /// <summary>Moves it away from its place at rest.</summary>
    public Motion Move(string child, params (float At, float X, float Y)[] keys) =>
        Move(child, Smooth(keys, static key => (key.At, key.X)), Smooth(keys, static key => (key.At, key.Y)));

    public Motion Move(string child, Curve? x = null, Curve? y = null, Curve? z = null) => Add(child, Animated.Place, x, y, z);

    /// <summary>Turns it round its forward axis.</summary>
    public Motion Turn(string child, params (float At, float Degrees)[] keys) =>
        Add(child, Animated.Angle, Smooth(keys, static key => key));

    /// <summary>Multiplies its size at rest.</summary>
    public Motion Scale(string child, params (float At, float X, float Y)[] keys) =>
        Add(child, Animated.Size, Smooth(keys, static key => (key.At, key.X)), Smooth(keys, static key => (key.At, key.Y)));

    public Motion Fade(string child, params (float At, float Alpha)[] keys) =>
        Add(child, Animated.Colour, null, null, null, Smooth(keys, static key => key));

    /// <summary>Shows one picture after the other.</summary>
    public Motion Show(string child, params (float At, Sprite Picture)[] keys) =>
        Add(child, Animated.Picture, [.. keys.Select(static key => (key.At, (object)key.Picture))]);

    /// <summary>Switches it on and off.</summary>
    public Motion Activate(string child, params (float At, bool Active)[] keys) =>
        Add(child, Animated.Activity, [.. keys.Select(static key => (key.At, (object)key.Active))]);

    /// <summary>Calls a method of the animator's receiver, once in each pass.</summary>
    public Motion Call(float at, string method)
    {
        cues.Insert(cues.FindLastIndex(cue => cue.At <= at) + 1, new Cue(MathF.Min(at, Seconds), method));
        return this;
    }

    internal Track? TrackOf(string child, Animated what) => tracks.Find(track => track.Child == child && track.What == what);

    Curve Smooth<T>(T[] keys, Func<T, (float At, float Value)> read) => Curve.Through([.. keys.Select(read)], Loops);

    Motion Add(string child, Animated what, Curve? x = null, Curve? y = null, Curve? z = null, Curve? w = null)
    {
        tracks.Add(new Track(child, what, [x, y, z, w], []));
        return this;
    }

    Motion Add(string child, Animated what, (float At, object Value)[] steps)
    {
        tracks.Add(new Track(child, what, [], steps));
        return this;
    }

    internal readonly record struct Cue(float At, string Method);
}
