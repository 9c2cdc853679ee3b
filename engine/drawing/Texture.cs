using System.IO.Compression;

namespace Engine;

/// <summary>
/// Pixels for the graphics card. All atlas pages are equally large and share one array, so that sprites of any page draw in one call.
/// </summary>
public sealed class Texture(int width, int height) : Destroyable
{
    static readonly List<Texture?> pages = [];

    /// <summary>Width and height of an atlas page.</summary>
    public const int PageSize = 1024;

    public int Width => width;

    public int Height => height;

    /// <summary>Number of the atlas page, or -1 for a texture of its own.</summary>
    public int Page
    {
        get;
        init
        {
            field = value;
            while (pages.Count <= value) pages.Add(null);
            if (value >= 0) pages[value] = this;
        }
    } = -1;

    /// <summary>Goes on beyond its edges, as tiles of walls and floors do. Only for textures of their own.</summary>
    public bool Repeats { get; init; }

    /// <summary>Its pixels lie packed in this file. The window reads it whenever it needs them.</summary>
    public string? File { get; init; }

    /// <summary>
    /// Pixels that code has made: RGBA bytes multiplied by alpha, lowest row first, the full size and then each half down to one
    /// pixel. The window takes them when it shows the texture, and drops them.
    /// </summary>
    public byte[]? Levels { get; set; }

    /// <summary>How many sizes <see cref="Levels"/> or the file holds.</summary>
    public int LevelCount { get; set; } = 1;

    /// <summary>The pixels it was made from, where code did that and may still want to change or save them.</summary>
    public Bitmap? Bitmap { get; set; }

    /// <summary>
    /// Code paints on its <see cref="Bitmap"/>, which is opaque, while it is seen. The window takes only what is new, so it is not
    /// meant to be shown much smaller than it is.
    /// </summary>
    public bool IsPainted { get; init; }

    /// <summary>What has been painted since the window took it.</summary>
    public PixelArea Fresh { get; set; } = new(0, 0, width, height);

    /// <summary>What the window keeps for this texture.</summary>
    public object? Handle { get; set; }

    /// <summary>The atlas page with this number.</summary>
    public static Texture? AtPage(int number) => number >= 0 && number < pages.Count ? pages[number] : null;

    /// <summary>Its pixels from the beginning, as <see cref="Levels"/> describes them.</summary>
    /// <exception cref="IOException">Their file is missing or cannot be read.</exception>
    public Stream Open()
    {
        // The window may drop them while another thread reads.
        byte[]? levels = Levels;
        return levels is null && File is not null
            ? new ZLibStream(System.IO.File.OpenRead(File), CompressionMode.Decompress)
            : new MemoryStream(levels ?? []);
    }

    /// <summary>Nobody shows it any more: the window makes room.</summary>
    public void Destroy() => IsDestroyed = true;
}
