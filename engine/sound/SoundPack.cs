using System.Buffers;
using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>All sounds of the game in one file: their names, then their samples, read only when they are heard.</summary>
public sealed unsafe class SoundPack : MemoryManager<short>
{
    public const string FileName = "sounds";

    /// <summary>"SND2": every pack of this version begins with it.</summary>
    const uint Signature = 0x32444E53;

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
        List<(string Name, int Channels, bool IsLoop, int[] Takes)> sounds = ReadList(stream);
        int place = (int)(stream.Position + 1) / sizeof(short);
        length = (int)(stream.Length / sizeof(short));
        if (length < place + sounds.Sum(sound => sound.Takes.Sum()))
        {
            throw new InvalidDataException($"A part of {path} is missing.");
        }

        file = MemoryMappedFile.CreateFromFile(
            stream, mapName: null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: false);
        view = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        foreach ((string name, int channels, bool isLoop, int[] lengths) in sounds)
        {
            Clip[] takes = new Clip[lengths.Length];
            for (int i = 0; i < takes.Length; i++)
            {
                string takeName = takes.Length == 1 ? name : $"{name}_{i + 1}";
                takes[i] = new Clip(takeName, Memory.Slice(place, lengths[i]), channels, isLoop);
                clips[takes[i].Name] = takes[i];
                place += lengths[i];
            }

            if (takes.Length > 1) clips[name] = new Clip(name, takes);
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

    static List<(string Name, int Channels, bool IsLoop, int[] Takes)> ReadList(FileStream stream)
    {
        try
        {
            BinaryReader reader = new(stream);
            if (reader.ReadUInt32() != Signature) throw new FormatException("It begins with something else.");
            List<(string, int, bool, int[])> sounds = [];
            for (int count = reader.ReadInt32(); count > 0; count--)
            {
                sounds.Add((reader.ReadString(), reader.ReadInt32(), reader.ReadBoolean(), new int[reader.ReadInt32()]));
                foreach (ref int take in sounds[^1].Item4.AsSpan()) take = reader.ReadInt32();
            }

            return sounds;
        }
        catch (Exception e) when (e is EndOfStreamException or FormatException)
        {
            throw new InvalidDataException($"{stream.Name} is no sound pack.", e);
        }
    }
}
