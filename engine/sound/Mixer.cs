using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Adds up all that plays. A sound device asks for the samples from a thread of its own; without one, every frame of the game
/// takes its share, so that a sound is over at the same moment whether it is heard or not.
/// </summary>
public static class Mixer
{
    public const int SampleRate = 48000;

    /// <summary>The sum stays below this; what would pass it is turned down for a moment, as a whole.</summary>
    const float Ceiling = 0.95f;
    const float Recovery = 1 / (0.2f * SampleRate);

    static readonly ConcurrentQueue<Voice> started = new();

    /// <summary>As the game sees them.</summary>
    static readonly List<Voice> playing = new(256);

    /// <summary>The same for whoever asks for the samples: nobody else touches this list.</summary>
    static readonly List<Voice> sounding = new(256);

    static readonly float[] share = new float[4096];
    static float gain = 1;
    static double due;

    /// <summary>Whether a sound device calls <see cref="Fill"/>. Without one the frames do.</summary>
    public static bool HasDevice
    {
        get;
        set
        {
            field = value;
            UnpackPlaying();
        }
    }

    /// <summary>Loudness of everything, 0 to 1.</summary>
    public static float MasterVolume { get; set; } = 1;

    /// <summary>Set a list to keep all that is heard without a device: left and right by turns.</summary>
    public static List<float>? Recording
    {
        get;
        set
        {
            field = value;
            UnpackPlaying();
        }
    }

    static bool IsHeard => HasDevice || Recording is not null;

    /// <summary>A clip begins to play.</summary>
    public static event Action<Clip>? Played;

    /// <summary>Writes the next samples, left and right by turns, for the audio thread: it never waits nor allocates.</summary>
    public static void Fill(Span<float> stereo)
    {
        TakeInStarted();
        stereo.Clear();
        for (int i = sounding.Count - 1; i >= 0; i--)
        {
            sounding[i].AddTo(stereo);
            DropWhenOver(i);
        }

        for (int i = 0; i < stereo.Length; i += 2)
        {
            float peak = Math.Max(Math.Abs(stereo[i]), Math.Abs(stereo[i + 1]));
            gain += (1 - gain) * Recovery;
            if (peak * gain > Ceiling) gain = Ceiling / peak;
            stereo[i] *= gain;
            stereo[i + 1] *= gain;
        }
    }

    internal static void Start(Voice voice)
    {
        voice.Source.SetLevels(voice);
        if (IsHeard) voice.Unpack();
        playing.Add(voice);
        started.Enqueue(voice);
        Played?.Invoke(voice.Clip);
    }

    /// <summary>Where a new loop begins: two of one kind must not run in step, or they sound like one that is too loud.</summary>
    internal static double LoopStart(Clip clip)
    {
        int others = 0;
        foreach (Voice voice in playing)
        {
            if (voice.Clip == clip && voice.Loops && voice.IsPlaying) others++;
        }

        return others > 0 ? Math.Truncate(others * 0.382 % 1 * clip.Frames) : clip.NextStart();
    }

    internal static bool IsPlaying(SoundSource source)
    {
        foreach (Voice voice in playing)
        {
            if (ReferenceEquals(voice.Source, source) && voice.IsPlaying) return true;
        }

        return false;
    }

    internal static void Stop(SoundSource source)
    {
        foreach (Voice voice in playing)
        {
            if (ReferenceEquals(voice.Source, source)) voice.Stop();
        }
    }

    /// <summary>The last step of a frame: all levels as they are now.</summary>
    internal static void Step(float seconds)
    {
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            Voice voice = playing[i];
            if (voice.IsOver) playing.RemoveAt(i);
            else if (voice.Source.CanSound) voice.Source.SetLevels(voice);
            else voice.Stop();
        }

        if (!HasDevice) TakeShare(seconds);
    }

    internal static void Reset()
    {
        foreach (Voice voice in playing) voice.Stop();
        if (!HasDevice)
        {
            playing.Clear();
            started.Clear();
            sounding.Clear();
            gain = 1;
        }

        MasterVolume = 1;
        Recording = null;
        due = 0;
    }

    /// <summary>Who begins to listen in the middle hears what plays already.</summary>
    static void UnpackPlaying()
    {
        if (!IsHeard) return;
        foreach (Voice voice in playing) voice.Unpack();
    }

    static void TakeShare(float seconds)
    {
        due += seconds * (double)SampleRate;
        int frames = (int)due;
        due -= frames;
        if (Recording is null)
        {
            TakeInStarted();
            for (int i = sounding.Count - 1; i >= 0; i--)
            {
                sounding[i].Skip(frames);
                DropWhenOver(i);
            }

            return;
        }

        for (; frames > 0; frames -= share.Length / 2)
        {
            Span<float> part = share.AsSpan(0, Math.Min(share.Length, 2 * frames));
            Fill(part);
            Recording.AddRange(part);
        }
    }

    static void TakeInStarted()
    {
        while (started.TryDequeue(out Voice? voice)) sounding.Add(voice);
    }

    static void DropWhenOver(int index)
    {
        if (!sounding[index].IsOver) return;
        sounding[index] = sounding[^1];
        sounding.RemoveAt(sounding.Count - 1);
    }
}
