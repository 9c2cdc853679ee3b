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
        const int channels = 2, frameSize = channels * sizeof(short), formatSize = 16, headerSize = 36;
        const short plain = 1, bits = 16;
        int size = samples.Count * sizeof(short);
        using BinaryWriter file = new(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(headerSize + size);
        file.Write("WAVEfmt "u8);
        file.Write(formatSize);
        file.Write(plain);
        file.Write((short)channels);
        file.Write(Mixer.SampleRate);
        file.Write(Mixer.SampleRate * frameSize);
        file.Write((short)frameSize);
        file.Write(bits);
        file.Write("data"u8);
        file.Write(size);
        foreach (float sample in samples) file.Write((short)(sample * short.MaxValue));
    }
}
