using System.Collections.Concurrent;
using Engine;

namespace Desktop;

/// <summary>
/// Reads the pixels of a texture in the background, a portion at a time: several whole ones would take more memory than the game.
/// </summary>
sealed class TextureReader
{
    const int PortionBytes = 2 << 20;

    /// <summary>What readers before have left.</summary>
    static readonly ConcurrentStack<byte[]> free = [];

    readonly Texture texture;
    readonly byte[] portion = free.TryPop(out byte[]? left) ? left : new byte[PortionBytes];
    Stream? pixels;
    Task<int> reading;
    int toCome, rest;
    bool isLost;

    /// <summary>Takes the pixels that code has made, or opens the file.</summary>
    /// <param name="size">All bytes that will come.</param>
    public TextureReader(Texture texture, int size)
    {
        this.texture = texture;
        toCome = size;
        if (texture.Levels is not null) pixels = texture.Open();
        texture.Levels = null;
        reading = Task.Run(Read);
    }

    public bool IsReady => reading.IsCompleted;

    /// <summary>The next pixels; whoever asks too early waits.</summary>
    public ReadOnlySpan<byte> Portion => portion.AsSpan(0, reading.GetAwaiter().GetResult());

    /// <summary>Reads the next portion, which begins with what was too short for a row.</summary>
    public void Continue(ReadOnlySpan<byte> unused)
    {
        unused.CopyTo(portion);
        rest = unused.Length;
        reading = Task.Run(Read);
    }

    /// <summary>Nobody needs more of it. What is being read comes to its end first.</summary>
    public void Close() => reading.ContinueWith(
        _ =>
        {
            pixels?.Dispose();
            free.Push(portion);
        },
        TaskContinuationOptions.ExecuteSynchronously);

    /// <summary>What cannot be read stays clear.</summary>
    int Read()
    {
        Span<byte> room = portion.AsSpan(rest, Math.Min(portion.Length - rest, toCome));
        toCome -= room.Length;
        try
        {
            if (!isLost) (pixels ??= texture.Open()).ReadExactly(room);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Exception(e, texture.Name, "reading a picture");
            isLost = true;
        }

        if (isLost) room.Clear();
        return rest + room.Length;
    }
}
