using System.Collections.Concurrent;

namespace Engine;

/// <summary>Pixels for the graphics card. All atlas pages are equally large and share one array, so that sprites of any page draw in one call.</summary>
public sealed class Texture(int width, int height) : Destroyable
{
    /// <summary>Width and height of an atlas page.</summary>
    public const int PageSize = 2048;

    /// <summary>Those whose pixels the window has yet to take, oldest first. May be filled from any thread.</summary>
    public static ConcurrentQueue<Texture> Waiting { get; } = new();

    public int Width => width;

    public int Height => height;

    /// <summary>Layer in the shared array of atlas pages, or -1 for a texture of its own.</summary>
    public int Page { get; init; } = -1;

    /// <summary>Goes on beyond its edges, as tiles of walls and floors do. Only for textures of their own.</summary>
    public bool Repeats { get; init; }

    /// <summary>
    /// What is to be uploaded: RGBA bytes multiplied by alpha, lowest row first, the full size and then each half down to one pixel.
    /// The window drops it once the card has it.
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

    /// <summary>How many sizes <see cref="Levels"/> holds.</summary>
    public int LevelCount { get; set; } = 1;

    /// <summary>What the window keeps for this texture.</summary>
    public object? Handle { get; set; }
}
