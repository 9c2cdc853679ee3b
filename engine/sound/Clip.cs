namespace Engine;

/// <summary>A sound to play, or the name of several takes of one sound: then a source picks one when it gets the clip.</summary>
public sealed class Clip
{
    readonly ReadOnlyMemory<short> samples;
    int lastTake, starts;

    /// <param name="samples">16 bits, the channels by turns.</param>
    /// <param name="rate">Samples a second of each channel.</param>
    public Clip(string name, ReadOnlyMemory<short> samples, int channels = 1, bool isLoop = false, int rate = Mixer.SampleRate)
    {
        Name = name;
        this.samples = samples;
        Channels = channels;
        IsLoop = isLoop;
        Frames = samples.Length / channels;
        Step = rate / (double)Mixer.SampleRate;
        Length = Frames / (float)rate;
    }

    public Clip(string name, Clip[] takes)
    {
        Name = name;
        Takes = takes;
        Channels = takes[0].Channels;
        IsLoop = takes[0].IsLoop;
        Length = takes.Max(take => take.Length);
    }

    public string Name { get; }

    /// <summary>The variations of which one is picked; none = it is itself one.</summary>
    public IReadOnlyList<Clip> Takes { get; } = [];

    /// <summary>In seconds; that of the longest take while none is picked.</summary>
    public float Length { get; }

    /// <summary>Made to be repeated: its end runs on into its beginning.</summary>
    public bool IsLoop { get; }

    public int Channels { get; }

    /// <summary>Samples of one channel.</summary>
    public int Frames { get; }

    /// <summary>How far it moves on while the mixer takes one sample.</summary>
    public double Step { get; }

    /// <summary>How much later a long piece begins each time, so that more than its first bars are heard.</summary>
    public int PartFrames { get; init; }

    public ReadOnlySpan<short> Samples => samples.Span;

    /// <summary>A take at random, but not the last one again; a clip without takes is its own.</summary>
    public Clip PickTake()
    {
        if (Takes.Count == 0) return this;
        lastTake = (lastTake + Chance.Range(1, Takes.Count)) % Takes.Count;
        return Takes[lastTake];
    }

    /// <summary>Where a loop begins this time.</summary>
    internal double NextStart() => Frames > 0 ? (long)PartFrames * starts++ % Frames : 0;

    public override string ToString() => Name;
}
