using System.Runtime.InteropServices;
using Engine;

namespace Bake;

/// <summary>A painted drawing as a file, for the next time.</summary>
static class PaintedFile
{
    public static PaintedDrawing Read(BinaryReader file)
    {
        PaintedDrawing drawing = new("", [], []);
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

    public static void Write(BinaryWriter file, PaintedDrawing drawing)
    {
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
