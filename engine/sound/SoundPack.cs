using System.Buffers;
using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>All sounds of the game in one file: their names, then their samples, read only when they are heard.</summary>
public sealed unsafe class SoundPack : MemoryManager<short>
{
    public const string FileName = "sounds";

    /// <summary>"SND3": every pack of this version begins with it.</summary>
    const uint Signature = 0x33444E53;

    readonly OrderedDictionary<string, Clip> clips = [];
    readonly MemoryMappedFile file;
    readonly MemoryMappedViewAccessor view;
    readonly byte* start;
    readonly int length;

    /// <exception cref="IOException">The file is missing or cannot be read.</exception>
    /// <exception cref="InvalidDataException">It is no sound pack, or only a part of one.</exception>
    public SoundPack(string path)
    {
        using FileStream stream = File.OpenRead(path);
        List<Entry> sounds = ReadList(stream);
        int place = (int)(stream.Position + 1) / sizeof(short);
        length = (int)(stream.Length / sizeof(short));
        if (length < place + sounds.Sum(sound => sound.Lengths.Sum()))
        {
            throw new InvalidDataException($"A part of {path} is missing.");
        }

        file = MemoryMappedFile.CreateFromFile(
            stream, mapName: null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: false);
        view = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        foreach (Entry sound in sounds)
        {
            Clip[] takes = new Clip[sound.Lengths.Length];
            for (int i = 0; i < takes.Length; i++)
            {
                string takeName = takes.Length == 1 ? sound.Name : $"{sound.Name}_{i + 1}";
                takes[i] = new Clip(takeName, Memory.Slice(place, sound.Lengths[i]), sound.Channels, sound.IsLoop, sound.Rate)
                {
                    PartFrames = sound.PartFrames,
                };
                clips[takes[i].Name] = takes[i];
                place += sound.Lengths[i];
            }

            if (takes.Length > 1) clips[sound.Name] = new Clip(sound.Name, takes);
        }
    }

    /// <summary>All clips by name: "coin_pick_1" and so on are the takes of "coin_pick".</summary>
    public IReadOnlyDictionary<string, Clip> Clips => clips;

    public static void Write(string path, IReadOnlyList<PackedSound> sounds)
    {
        using BinaryWriter writer = new(File.Create(path));
        writer.Write(Signature);
        writer.Write(sounds.Count);
        foreach (PackedSound sound in sounds)
        {
            writer.Write(sound.Name);
            writer.Write(sound.Channels);
            writer.Write(sound.IsLoop);
            writer.Write(sound.Rate);
            writer.Write(sound.PartFrames);
            writer.Write(sound.Takes.Length);
            foreach (short[] take in sound.Takes) writer.Write(take.Length);
        }

        if (writer.BaseStream.Position % sizeof(short) != 0) writer.Write((byte)0);
        foreach (short[] take in sounds.SelectMany(sound => sound.Takes)) writer.Write(MemoryMarshal.AsBytes<short>(take));
    }

    public override Span<short> GetSpan() => new(start, length);

    public override MemoryHandle Pin(int elementIndex = 0) => new((short*)start + elementIndex);

    public override void Unpin() { }

    protected override void Dispose(bool disposing)
    {
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        file.Dispose();
    }

    static List<Entry> ReadList(FileStream stream)
    {
        try
        {
            BinaryReader reader = new(stream);
            if (reader.ReadUInt32() != Signature) throw new FormatException("It begins with something else.");
            List<Entry> sounds = [];
            for (int count = reader.ReadInt32(); count > 0; count--)
            {
                sounds.Add(new Entry(reader.ReadString(), reader.ReadInt32(), reader.ReadBoolean(), reader.ReadInt32(),
                    reader.ReadInt32(), new int[reader.ReadInt32()]));
                foreach (ref int length in sounds[^1].Lengths.AsSpan()) length = reader.ReadInt32();
            }

            return sounds;
        }
        catch (Exception e) when (e is EndOfStreamException or FormatException)
        {
            throw new InvalidDataException($"{stream.Name} is no sound pack.", e);
        }
    }

    /// <summary>What stands about a sound at the beginning of the file; the lengths are those of its takes.</summary>
    sealed record Entry(string Name, int Channels, bool IsLoop, int Rate, int PartFrames, int[] Lengths);
}
