using System.Collections.Concurrent;
using System.IO.Compression;

namespace Engine;

/// <summary>
/// Pixels for the graphics card. All atlas pages are equally large and share one array, so that sprites of any page draw in one call.
/// </summary>
public sealed class Texture(int width, int height) : Destroyable
{
    string? file;
    Task<byte[]>? packed;

    /// <summary>Width and height of an atlas page.</summary>
    public const int PageSize = 2048;

    /// <summary>Those whose pixels the window has yet to take, oldest first. May be filled from any thread.</summary>
    public static ConcurrentQueue<Texture> Waiting { get; } = new();

    /// <summary>A window takes what is waiting. Without one no file of pixels is ever read.</summary>
    public static bool HasWindow { get; set; }

    public int Width => width;

    public int Height => height;

    /// <summary>Layer in the shared array of atlas pages, or -1 for a texture of its own.</summary>
    public int Page { get; init; } = -1;

    /// <summary>Goes on beyond its edges, as tiles of walls and floors do. Only for textures of their own.</summary>
    public bool Repeats { get; init; }

    /// <summary>
    /// Pixels that code has made: RGBA bytes multiplied by alpha, lowest row first, the full size and then each half down to one
    /// pixel. The window drops them once the card has them.
    /// </summary>
    public byte[]? Levels
    {
        get;
        set
        {
            field = value;
            if (value is not null) Waiting.Enqueue(this);
        }
    }

    /// <summary>False while its file is being read; <see cref="Open"/> then waits for it.</summary>
    public bool IsReady => packed is not { IsCompleted: false };

    /// <summary>How many sizes <see cref="Levels"/> holds.</summary>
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

    /// <summary>Its pixels lie packed in this file, which is read in the background as soon as a window wants them.</summary>
    public void TakeFrom(string path)
    {
        file = path;
        Waiting.Enqueue(this);
        if (HasWindow) BeginReading();
    }

    public void BeginReading()
    {
        if (file is not null) packed ??= Task.Run(() => File.ReadAllBytes(file));
    }

    /// <summary>Its pixels from the beginning, as <see cref="Levels"/> describes them.</summary>
    /// <exception cref="IOException">Their file is missing or cannot be read.</exception>
    public Stream Open()
    {
        if (Levels is not null || file is null) return new MemoryStream(Levels ?? []);
        byte[] content = packed is null ? File.ReadAllBytes(file) : packed.GetAwaiter().GetResult();
        return new ZLibStream(new MemoryStream(content), CompressionMode.Decompress);
    }

    /// <summary>Nobody shows it any more: the window makes room.</summary>
    public void Destroy() => IsDestroyed = true;

    /// <summary>The card has the pixels. Those of a file can be read again.</summary>
    public void Drop()
    {
        Levels = null;
        packed = null;
    }
}
