namespace Engine;

public static partial class Resources
{
    static readonly Dictionary<string, Drawing> drawings = [];
    static readonly Dictionary<string, Sprite?> sprites = [];
    static Texture[] textures = [];
    static bool[] isWanted = [];

    /// <summary>One group of a drawing: "house/furniture/fridge/door" is the group "door" in assets/art/house/furniture/fridge.svg.</summary>
    public static Sprite? Sprite(string path)
    {
        if (sprites.TryGetValue(path, out Sprite? sprite)) return sprite;
        int end = path.LastIndexOf('/');
        sprite = end < 0 ? null : FindDrawing(path[..end])?.Sprite(path[(end + 1)..]);
        return sprites[path] = sprite ?? ReportMissing<Sprite>("sprite", path);
    }

    /// <summary>A whole SVG file.</summary>
    public static Drawing? Drawing(string path) => FindDrawing(path) ?? ReportMissing<Drawing>("drawing", path);

    /// <summary>The texture of a group that repeats: "house/rooms/kitchen/wall".</summary>
    public static Texture? Texture(string path) => Sprite(path)?.Texture;

    /// <summary>Reads the pictures of drawings, or of whole folders of them, before anybody asks for them.</summary>
    public static Task Prepare(params string[] paths)
    {
        FindDrawing("");
        IEnumerable<Drawing> wanted = drawings.Values.Where(drawing =>
            paths.Any(path => drawing.Path == path || drawing.Path.StartsWith(path + "/", StringComparison.Ordinal)));
        Texture[] pictures = [.. wanted.SelectMany(drawing => drawing.Sprites).Select(sprite => sprite.Texture).Distinct()];
        return Engine.Texture.HasWindow ? Task.WhenAll(pictures.Select(picture => picture.BeginReading())) : Task.CompletedTask;
    }

    static Drawing? FindDrawing(string path)
    {
        if (textures.Length == 0) ReadIndex(Path.Combine(Folder, "art"));
        return drawings.GetValueOrDefault(path);
    }

    static void ReadIndex(string folder)
    {
        string file = Path.Combine(folder, ArtIndex.FileName);
        if (!File.Exists(file)) return;
        ArtIndex index = ArtIndex.Read(File.OpenRead(file));
        int page = 0;
        textures = [.. index.Textures.Select(entry => new Texture(entry.Width, entry.Height)
        {
            Name = Path.Combine(folder, entry.File),
            Page = entry.Repeats ? -1 : page++,
            Repeats = entry.Repeats,
            LevelCount = 1 + BitOperations.Log2((uint)Math.Max(entry.Width, entry.Height)),
        })];
        isWanted = new bool[textures.Length];
        foreach (ArtIndex.DrawingEntry entry in index.Drawings) drawings.Add(entry.Path, new Drawing(entry, TextureOf));
    }

    /// <summary>The first sprite on a texture lets the window read it.</summary>
    static Texture TextureOf(int number)
    {
        Texture texture = textures[number];
        if (!isWanted[number]) texture.TakeFrom(texture.Name);
        isWanted[number] = true;
        return texture;
    }
}
