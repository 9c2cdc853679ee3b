namespace Engine;

/// <summary>The table of contents of the baked pictures: written by the baker, read when the game starts.</summary>
public sealed record ArtIndex(List<ArtIndex.TextureEntry> Textures, List<ArtIndex.DrawingEntry> Drawings)
{
    public const string FileName = "index";

    const int FormatVersion = 3;

    /// <summary>Packed pixels in a file beside the index.</summary>
    /// <param name="IsPage">An atlas page; any other texture holds a single sprite.</param>
    public readonly record struct TextureEntry(string File, int Width, int Height, bool IsPage, bool Repeats);

    /// <summary>One SVG file: its path without the ending, its sprites in drawing order and its marks.</summary>
    public sealed record DrawingEntry(string Path, SpriteEntry[] Sprites, MarkEntry[] Marks);

    /// <param name="IsHidden">A variant, which the drawing does not show by itself.</param>
    /// <param name="Place">In units, y up, from the drawing's point 0,0.</param>
    /// <param name="Area">The part of the texture, 0 to 1, lowest row first.</param>
    public readonly record struct SpriteEntry(string Name, bool IsHidden, int Texture, Rect Place, Rect Area);

    public readonly record struct MarkEntry(string Name, Vector2 Place);

    public void Write(Stream stream)
    {
        using BinaryWriter writer = new(stream);
        writer.Write(FormatVersion);
        writer.Write(Textures.Count);
        foreach (TextureEntry texture in Textures)
        {
            writer.Write(texture.File);
            writer.Write(texture.Width);
            writer.Write(texture.Height);
            writer.Write(texture.IsPage);
            writer.Write(texture.Repeats);
        }

        writer.Write(Drawings.Count);
        foreach (DrawingEntry drawing in Drawings)
        {
            writer.Write(drawing.Path);
            writer.Write(drawing.Sprites.Length);
            foreach (SpriteEntry sprite in drawing.Sprites)
            {
                writer.Write(sprite.Name);
                writer.Write(sprite.IsHidden);
                writer.Write(sprite.Texture);
                Write(writer, sprite.Place);
                Write(writer, sprite.Area);
            }

            writer.Write(drawing.Marks.Length);
            foreach (MarkEntry mark in drawing.Marks)
            {
                writer.Write(mark.Name);
                writer.Write(mark.Place.X);
                writer.Write(mark.Place.Y);
            }
        }
    }

    public static ArtIndex Read(Stream stream)
    {
        using BinaryReader reader = new(stream);
        if (reader.ReadInt32() != FormatVersion) throw new InvalidDataException("The pictures were baked for another version.");
        List<TextureEntry> textures = new(reader.ReadInt32());
        for (int i = textures.Capacity; i > 0; i--)
        {
            textures.Add(new TextureEntry(
                reader.ReadString(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadBoolean(), reader.ReadBoolean()));
        }

        List<DrawingEntry> drawings = new(reader.ReadInt32());
        for (int i = drawings.Capacity; i > 0; i--)
        {
            string path = reader.ReadString();
            SpriteEntry[] sprites = new SpriteEntry[reader.ReadInt32()];
            for (int s = 0; s < sprites.Length; s++)
            {
                sprites[s] = new SpriteEntry(
                    reader.ReadString(), reader.ReadBoolean(), reader.ReadInt32(), ReadRect(reader), ReadRect(reader));
            }

            MarkEntry[] marks = new MarkEntry[reader.ReadInt32()];
            for (int m = 0; m < marks.Length; m++)
            {
                marks[m] = new MarkEntry(reader.ReadString(), new Vector2(reader.ReadSingle(), reader.ReadSingle()));
            }

            drawings.Add(new DrawingEntry(path, sprites, marks));
        }

        return new ArtIndex(textures, drawings);
    }

    static void Write(BinaryWriter writer, Rect rect)
    {
        writer.Write(rect.X);
        writer.Write(rect.Y);
        writer.Write(rect.Width);
        writer.Write(rect.Height);
    }

    static Rect ReadRect(BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}
