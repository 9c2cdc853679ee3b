namespace Engine;

/// <summary>A sound to play, or the name of several takes of one sound: then a source picks one when it gets the clip.</summary>
public sealed class Clip
{
    /// <summary>Seconds. What is longer is music, and unpacked only while it plays.</summary>
    const float Short = 8;

    /// <summary>So many seconds of a long piece are unpacked before it begins.</summary>
    const float HeadStart = 0.2f;

    readonly PackedTake? packed;
    readonly Lock unpacking = new();
    short[]? samples;
    int lastTake, starts;

    /// <param name="samples">16 bits, the channels by turns.</param>
    /// <param name="rate">Samples a second of each channel.</param>
    public Clip(string name, short[] samples, int channels = 1, bool isLoop = false, int rate = Mixer.SampleRate)
        : this(name, samples.Length / channels, channels, isLoop, rate) => this.samples = samples;

    public Clip(string name, PackedTake take, bool isLoop)
        : this(name, take.Frames, take.Channels, isLoop, take.Rate) => packed = take;

    public Clip(string name, Clip[] takes)
    {
        Name = name;
        Takes = takes;
        Channels = takes[0].Channels;
        IsLoop = takes[0].IsLoop;
        Length = takes.Max(take => take.Length);
    }

    Clip(string name, int frames, int channels, bool isLoop, int rate)
    {
        Name = name;
        Frames = frames;
        Channels = channels;
        IsLoop = isLoop;
        Step = rate / (double)Mixer.SampleRate;
        Length = frames / (float)rate;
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

    /// <summary>All of it, for those who have time.</summary>
    public ReadOnlySpan<short> Samples => packed is null ? samples : UnpackAll();

    internal bool IsShort => Length < Short;

    /// <summary>A take at random, but not the last one again; a clip without takes is its own.</summary>
    public Clip PickTake()
    {
        if (Takes.Count == 0) return this;
        lastTake = (lastTake + Chance.Range(1, Takes.Count)) % Takes.Count;
        return Takes[lastTake];
    }

    /// <summary>
    /// The samples for a voice that begins there. Of a long piece only the first moments are there at once; the rest follows, much
    /// faster than it plays, and all of it goes with the voice.
    /// </summary>
    internal short[] Unpack(int from = 0)
    {
        if (packed is not null && !IsShort) return UnpackWhilePlaying(packed, from);
        lock (unpacking) return samples ??= UnpackAll();
    }

    /// <summary>Where a loop begins this time.</summary>
    internal double NextStart() => Frames > 0 ? (long)PartFrames * starts++ % Frames : 0;

    public override string ToString() => Name;

    short[] UnpackAll()
    {
        short[] all = new short[Frames * Channels];
        packed!.Unpack(all, 0, Frames);
        if (!IsLoop) Soften(all);
        return all;
    }

    short[] UnpackWhilePlaying(PackedTake take, int from)
    {
        short[] all = new short[Frames * Channels];
        int ready = Math.Min(from + (int)(HeadStart * take.Rate), Frames);
        take.Unpack(all, from, ready);
        Task rest = Task.Run(() =>
        {
            take.Unpack(all, ready, Frames);
            take.Unpack(all, 0, from);
        });

        // Game time that no device plays to may run faster than this.
        if (!Mixer.HasDevice) rest.Wait();
        return all;
    }

    /// <summary>Packing blurs what is sudden: without this, some sounds would click where they begin and end.</summary>
    void Soften(short[] all)
    {
        int rise = Math.Min(Frames, 24) * Channels, fall = Math.Min(Frames, 192) * Channels;
        for (int i = 0; i < rise; i++) all[i] = (short)(all[i] * i / rise);
        for (int i = 0; i < fall; i++) all[^(i + 1)] = (short)(all[^(i + 1)] * i / fall);
    }
}
