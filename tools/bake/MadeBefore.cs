using System.IO.Compression;
using System.Security.Cryptography;
using Engine;

namespace Bake;

/// <summary>Remembers what a step has made of single files, so that only those that have changed take their time again.</summary>
/// <param name="write">Writes one, as <paramref name="read"/> reads it.</param>
public sealed class MadeBefore<T>(string folder, Func<BinaryReader, T> read, Action<BinaryWriter, T> write)
{
    /// <summary>Another baker may make something else.</summary>
    static readonly byte[] version = typeof(Baker).Module.ModuleVersionId.ToByteArray();

    readonly HashSet<string> former = [.. Directory.GetFiles(Directory.CreateDirectory(folder).FullName)];

    /// <param name="source">All that it is made of.</param>
    public T Find(byte[] source, Func<T> make)
    {
        string kept = Path.Combine(Path.GetFullPath(folder), Convert.ToHexString(SHA256.HashData([.. version, .. source])));
        lock (former) former.Remove(kept);
        if (File.Exists(kept))
        {
            using BinaryReader known = new(new DeflateStream(File.OpenRead(kept), CompressionMode.Decompress));
            return read(known);
        }

        T made = make();

        // Two equal files may be written at the same time.
        string fresh = $"{kept}.{Guid.NewGuid()}";
        using (BinaryWriter file = new(new DeflateStream(File.Create(fresh), CompressionLevel.Fastest))) write(file, made);
        Files.WhenFree(() => File.Move(fresh, kept, overwrite: true));
        return made;
    }

    /// <summary>Drops what nobody has asked for.</summary>
    public void ForgetOthers()
    {
        foreach (string file in former) File.Delete(file);
    }
}
