using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine;

namespace Bake;

/// <summary>Remembers how drawings came out, so that only those that have changed are painted again.</summary>
sealed class PaintedBefore
{
    /// <summary>Another baker may paint differently.</summary>
    static readonly byte[] version = typeof(PaintedBefore).Module.ModuleVersionId.ToByteArray();

    readonly string folder;
    readonly HashSet<string> former;

    public PaintedBefore(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        former = [.. Directory.GetFiles(this.folder)];
    }

    public PaintedDrawing Find(string path, string file, Func<PaintedDrawing> paint)
    {
        string kept = Path.Combine(folder, Convert.ToHexString(SHA256.HashData([.. version, .. File.ReadAllBytes(file)])));
        lock (former) former.Remove(kept);
        if (File.Exists(kept)) return Read(path, kept);
        PaintedDrawing drawing = paint();
        Write(drawing, kept + ".new");
        File.Move(kept + ".new", kept, overwrite: true);
        return drawing;
    }

    public void ForgetOthers()
    {
        foreach (string file in former) File.Delete(file);
    }

    static PaintedDrawing Read(string path, string kept)
    {
        using BinaryReader file = new(new DeflateStream(File.OpenRead(kept), CompressionMode.Decompress));
        PaintedDrawing drawing = new(path, [], []);
        for (int left = file.ReadInt32(); left > 0; left--)
        {
            (string name, bool isHidden, Edge edge) = (file.ReadString(), file.ReadBoolean(), (Edge)file.ReadInt32());
            (int width, int height) = (file.ReadInt32(), file.ReadInt32());
            uint[] pixels = new uint[width * height];
            file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(pixels.AsSpan()));
            Picture picture = new(pixels, width, height, file.ReadInt32(), file.ReadInt32(), file.ReadSingle());
            drawing.Sprites.Add(new PaintedSprite(name, isHidden, edge, picture));
        }

        for (int left = file.ReadInt32(); left > 0; left--)
        {
            drawing.Marks.Add(new ArtIndex.MarkEntry(file.ReadString(), new Vector2(file.ReadSingle(), file.ReadSingle())));
        }

        return drawing;
    }

    static void Write(PaintedDrawing drawing, string path)
    {
        using BinaryWriter file = new(new DeflateStream(File.Create(path), CompressionLevel.Fastest));
        file.Write(drawing.Sprites.Count);
        foreach (PaintedSprite sprite in drawing.Sprites)
        {
            Picture picture = sprite.Picture;
            file.Write(sprite.Name);
            file.Write(sprite.IsHidden);
            file.Write((int)sprite.Edge);
            file.Write(picture.Width);
            file.Write(picture.Height);
            file.Write(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()));
            file.Write(picture.Left);
            file.Write(picture.Bottom);
            file.Write(picture.Density);
        }

        file.Write(drawing.Marks.Count);
        foreach (ArtIndex.MarkEntry mark in drawing.Marks)
        {
            file.Write(mark.Name);
            file.Write(mark.Place.X);
            file.Write(mark.Place.Y);
        }
    }
}
