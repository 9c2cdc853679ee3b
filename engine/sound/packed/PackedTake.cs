using System.Buffers.Binary;
using Concentus;
using Concentus.Enums;

namespace Engine;

/// <summary>One take of a sound as Opus keeps it: a tenth of its samples, and nobody hears the difference.</summary>
/// <param name="Frames">Samples of one channel.</param>
/// <param name="Rate">Samples a second of each channel: one of the five that Opus knows.</param>
/// <param name="Packets">Each with its length before it, in two bytes.</param>
public sealed record PackedTake(int Frames, int Channels, int Rate, byte[] Packets)
{
    /// <summary>Packets before the sound itself; and how many it takes, from a start in its middle, until what comes out is what went in.</summary>
    const int RunUp = 4, LongRunUp = 10;

    const int PacketsInSecond = 50, MostBytes = 1275;

    /// <param name="samples">16 bits, the channels by turns.</param>
    /// <param name="isLoop">Its end runs on into its beginning.</param>
    public static PackedTake Pack(ReadOnlySpan<short> samples, int channels, int rate, bool isLoop)
    {
        IOpusEncoder encoder = OpusCodecFactory.CreateEncoder(rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        (encoder.Bitrate, encoder.UseVBR, encoder.Complexity) = (channels == 1 ? 64000 : 96000, true, 10);
        int frames = samples.Length / channels, size = rate / PacketsInSecond;
        short[] packet = new short[size * channels];
        byte[] bytes = new byte[MostBytes];
        using MemoryStream packets = new();
        Span<byte> length = stackalloc byte[sizeof(ushort)];
        for (int first = -RunUp * size; first < frames + Delay(rate); first += size)
        {
            for (int i = 0; i < packet.Length; i++)
            {
                int at = (first * channels) + i;
                if (isLoop) at = ((at % samples.Length) + samples.Length) % samples.Length;
                packet[i] = at >= 0 && at < samples.Length ? samples[at] : (short)0;
            }

            int count = encoder.Encode(packet, size, bytes, bytes.Length);
            BinaryPrimitives.WriteUInt16LittleEndian(length, (ushort)count);
            packets.Write(length);
            packets.Write(bytes, 0, count);
        }

        return new PackedTake(frames, channels, rate, packets.ToArray());
    }

    /// <summary>Writes the frames from one on until another to their places among all samples. What is damaged stays silent.</summary>
    public void Unpack(short[] samples, int from, int to)
    {
        try
        {
            Decode(samples, from, to);
        }
        catch (Exception e)
        {
            Log.Exception(e, "A sound", "unpacking it");
        }
    }

    void Decode(short[] samples, int from, int to)
    {
        IOpusDecoder decoder = OpusCodecFactory.CreateDecoder(Rate, Channels);
        int size = Rate / PacketsInSecond, ahead = Delay(Rate) + (RunUp * size);
        short[] packet = new short[size * Channels];
        ReadOnlySpan<byte> rest = Packets;

        // Where the packet's first frame belongs.
        for (int at = -ahead; at < to && rest.Length > 0; at += size)
        {
            int length = BinaryPrimitives.ReadUInt16LittleEndian(rest);
            ReadOnlySpan<byte> bytes = rest.Slice(sizeof(ushort), length);
            rest = rest[(sizeof(ushort) + length)..];
            if (at + size <= from - (LongRunUp * size)) continue;
            decoder.Decode(bytes, packet, size, false);
            int first = Math.Max(from, at), last = Math.Min(to, at + size);
            if (first < last) Array.Copy(packet, (first - at) * Channels, samples, first * Channels, (last - first) * Channels);
        }
    }

    /// <summary>By so many frames the encoder lags behind.</summary>
    static int Delay(int rate) => rate * 13 / 2000;
}
