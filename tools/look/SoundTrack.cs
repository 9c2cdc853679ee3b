using Engine;

namespace Look;

/// <summary>All that is heard in a scene: the names on the console, the sound in a WAV file.</summary>
sealed class SoundTrack
{
    readonly List<float> samples = [];

    public SoundTrack() =>
        Mixer.Played += clip => Console.WriteLine($"{samples.Count / 2f / Mixer.SampleRate,6:0.00} s  {clip}");

    public void Begin() => Mixer.Recording = samples;

    public void Save(string path)
    {
        const int Channels = 2, FrameSize = Channels * sizeof(short), FormatSize = 16, HeaderSize = 36;
        const short Plain = 1, Bits = 16;
        int size = samples.Count * sizeof(short);
        using BinaryWriter file = new(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(HeaderSize + size);
        file.Write("WAVEfmt "u8);
        file.Write(FormatSize);
        file.Write(Plain);
        file.Write((short)Channels);
        file.Write(Mixer.SampleRate);
        file.Write(Mixer.SampleRate * FrameSize);
        file.Write((short)FrameSize);
        file.Write(Bits);
        file.Write("data"u8);
        file.Write(size);
        foreach (float sample in samples) file.Write((short)(sample * short.MaxValue));
    }
}
