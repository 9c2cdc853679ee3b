namespace Engine;

/// <summary>All sounds of the game in one file.</summary>
public static class SoundPack
{
    public const string FileName = "sounds";

    /// <summary>"SND4": every pack of this version begins with it.</summary>
    const uint Signature = 0x34444E53;

    /// <summary>All clips by name: "coin_pick_1" and so on are the takes of "coin_pick".</summary>
    /// <exception cref="IOException">The file is missing or cannot be read.</exception>
    /// <exception cref="InvalidDataException">It is no sound pack, or only a part of one.</exception>
    public static IReadOnlyDictionary<string, Clip> Read(string path)
    {
        OrderedDictionary<string, Clip> clips = [];
        try
        {
            using BinaryReader reader = new(File.OpenRead(path));
            if (reader.ReadUInt32() != Signature) throw new FormatException("It begins with something else.");
            for (int count = reader.ReadInt32(); count > 0; count--) Add(ReadSound(reader), clips);
        }
        catch (Exception e) when (e is EndOfStreamException or FormatException or ArgumentException or OverflowException)
        {
            throw new InvalidDataException($"{path} is no sound pack, or a part of it is missing.", e);
        }

        return clips;
    }

    public static void Write(string path, IReadOnlyList<PackedSound> sounds)
    {
        using BinaryWriter writer = new(File.Create(path));
        writer.Write(Signature);
        writer.Write(sounds.Count);
        foreach (PackedSound sound in sounds) WriteSound(writer, sound);
    }

    public static void WriteSound(BinaryWriter writer, PackedSound sound)
    {
        writer.Write(sound.Name);
        writer.Write(sound.IsLoop);
        writer.Write(sound.PartFrames);
        writer.Write(sound.Takes.Length);
        foreach (PackedTake take in sound.Takes)
        {
            writer.Write(take.Frames);
            writer.Write(take.Channels);
            writer.Write(take.Rate);
            writer.Write(take.Packets.Length);
            writer.Write(take.Packets);
        }
    }

    public static PackedSound ReadSound(BinaryReader reader)
    {
        string name = reader.ReadString();
        bool isLoop = reader.ReadBoolean();
        int partFrames = reader.ReadInt32();
        PackedTake[] takes = new PackedTake[reader.ReadInt32()];
        for (int i = 0; i < takes.Length; i++)
        {
            int frames = reader.ReadInt32(), channels = reader.ReadInt32(), rate = reader.ReadInt32(), length = reader.ReadInt32();
            byte[] packets = reader.ReadBytes(length);
            takes[i] = packets.Length == length ? new PackedTake(frames, channels, rate, packets) : throw new EndOfStreamException();
        }

        return new PackedSound(name, isLoop, takes, partFrames);
    }

    static void Add(PackedSound sound, IDictionary<string, Clip> clips)
    {
        Clip[] takes = new Clip[sound.Takes.Length];
        for (int i = 0; i < takes.Length; i++)
        {
            string name = takes.Length == 1 ? sound.Name : $"{sound.Name}_{i + 1}";
            takes[i] = clips[name] = new Clip(name, sound.Takes[i], sound.IsLoop) { PartFrames = sound.PartFrames };
        }

        if (takes.Length > 1) clips[sound.Name] = new Clip(sound.Name, takes);
    }
}
