using System.IO.Pipes;
using System.Text;
using System.Text.Unicode;
using Engine;

namespace Desktop;

/// <summary>There is one game to a player: a second start only brings the window of the first one forward.</summary>
public sealed class SecondStart : IDisposable
{
    /// <summary>A link is filled up with zeros to this length, so that its reader knows when it is whole.</summary>
    const int LetterLength = 4000;

    readonly CancellationTokenSource end = new();
    readonly SemaphoreSlim taken = new(0);
    readonly Task listening;
    string? come;

    public SecondStart() => listening = Task.Run(Listen);

    /// <summary>Each player's folder has a name of its own. It takes no cryptography, which small systems lack.</summary>
    static string Name =>
        $"mollips-{Folders.Data.Aggregate(14695981039346656037, static (sum, letter) => (sum ^ letter) * 1099511628211):x16}";

    /// <summary>Claims the player's data, or tells the game that has them. One that is closing still saves: it is waited for.</summary>
    /// <param name="link">With which this one was started.</param>
    /// <param name="limit">More than closing can take: after it the other game counts as one that hangs.</param>
    /// <param name="isTold">The other game comes forward.</param>
    /// <returns>Whether this one may play.</returns>
    public static bool IsFirst(string? link, TimeSpan limit, out IDisposable? claim, out bool isTold)
    {
        using CancellationTokenSource patience = new(limit);
        isTold = false;
        while (!patience.IsCancellationRequested)
        {
            if (Folders.TryClaim(out claim)) return true;
            isTold = Task.Run(() => Tell(link, patience.Token)).Result;
            if (isTold) return false;
        }

        claim = null;
        return false;
    }

    /// <summary>The link of a further start, once: empty if it had none; none if nobody has come. That start waits for this.</summary>
    public string? Take()
    {
        string? link = Interlocked.Exchange(ref come, null);
        if (link is not null) taken.Release();
        return link;
    }

    /// <summary>Waits until others can have its name: the game may be about to start itself again.</summary>
    public void Dispose()
    {
        end.Cancel();
        listening.Wait();
    }

    /// <returns>False when the game that is open does not answer.</returns>
    static async Task<bool> Tell(string? link, CancellationToken patience)
    {
        const int Connecting = 250, Moment = 20;
        try
        {
            using NamedPipeClientStream pipe = new(
                ".", Name, PipeDirection.InOut, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            await pipe.ConnectAsync(Connecting, patience);
            byte[] letter = new byte[LetterLength];
            Utf8.FromUtf16(link, letter, out _, out _);
            await pipe.WriteAsync(letter, patience);
            return await pipe.ReadAsync(letter.AsMemory(0, 1), patience) == 1;
        }
        catch (Exception)
        {
            // Nobody is there, or the system has no room for a pipe.
            await Task.Delay(Moment, CancellationToken.None);
            return false;
        }
    }

    async Task Listen()
    {
        try
        {
            while (true)
            {
                using NamedPipeServerStream pipe = new(
                    Name, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(end.Token);
                await Answer(pipe);
            }
        }
        catch (Exception)
        {
            // Cancelled, or the system has no room for a pipe. Without one a second start says that the game is open already.
        }
    }

    /// <summary>Only when the game itself has taken the link: one that hangs gives no answer.</summary>
    async Task Answer(NamedPipeServerStream pipe)
    {
        try
        {
            byte[] letter = new byte[LetterLength];
            await pipe.ReadExactlyAsync(letter, end.Token);
            come = Encoding.UTF8.GetString(letter).TrimEnd('\0');
            await taken.WaitAsync(end.Token);
            await pipe.WriteAsync(letter.AsMemory(0, 1), end.Token);
        }
        catch (IOException)
        {
            // It has not waited for the answer. The next one may.
        }
    }
}
