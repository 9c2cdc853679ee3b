namespace Engine;

public static partial class Resources
{
    static Dictionary<string, Artwork>? drawings;
    static readonly Dictionary<string, Sprite?> sprites = [];
    static List<ArtIndex.TextureEntry> textureFiles = [];
    static Texture?[] textures = [];

    /// <summary>"house/furniture/fridge/door" is the group "door" in assets/art/house/furniture/fridge.svg.</summary>
    public static Sprite? Sprite(string path)
    {
        if (sprites.TryGetValue(path, out Sprite? sprite)) return sprite;
        int end = path.LastIndexOf('/');
        sprite = end < 0 ? null : FindDrawing(path[..end])?.Sprite(path[(end + 1)..]);
        return sprites[path] = sprite ?? ReportMissing<Sprite>("sprite", path);
    }

    /// <summary>A whole SVG file.</summary>
    public static Artwork? Drawing(string path) => FindDrawing(path) ?? ReportMissing<Artwork>("drawing", path);

    /// <summary>The texture of a group that repeats: "house/rooms/kitchen/wall".</summary>
    public static Texture? Texture(string path) => Sprite(path)?.Texture;

    static Dictionary<string, Artwork> Drawings => drawings ??= ReadIndex(Path.Combine(Folder, "art", ArtIndex.FileName));

    static Artwork? FindDrawing(string path) => Drawings.GetValueOrDefault(path);

    static Dictionary<string, Artwork> ReadIndex(string file)
    {
        try
        {
            ArtIndex index = ArtIndex.Read(File.OpenRead(file));
            textureFiles = index.Textures;
            textures = new Texture?[textureFiles.Count];
            return index.Drawings.ToDictionary(drawing => drawing.Path, drawing => new Artwork(drawing, TextureOf));
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            Log.Exception(fault, file, "reading the list of pictures");
            return [];
        }
    }

    static Texture TextureOf(int number)
    {
        if (textures[number] is { } known) return known;
        ArtIndex.TextureEntry entry = textureFiles[number];
        return textures[number] = new Texture(entry.Width, entry.Height)
        {
            Name = entry.File,
            File = Path.Combine(Folder, "art", entry.File),
            Page = entry.IsPage ? number : -1,
            Repeats = entry.Repeats,
            LevelCount = 1 + BitOperations.Log2((uint)Math.Max(entry.Width, entry.Height)),
        };
    }
}
