using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Desktop;

/// <summary>There is one game to a player: a second start only brings the window of the first one forward.</summary>
public sealed class SecondStart : IDisposable
{
    const int LongestLink = 4000;

    readonly CancellationTokenSource end = new();
    readonly Task listening;
    string? come;

    public SecondStart() => listening = Task.Run(Listen);

    /// <summary>Each player's folder has a name of its own.</summary>
    static string Name => "mollips-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Folders.Data)))[..16];

    /// <summary>Claims the player's data, or tells the game that has them. One that is closing still saves: it is waited for.</summary>
    /// <param name="link">With which this one was started.</param>
    /// <param name="isTold">The other game comes forward.</param>
    /// <returns>Whether this one may play.</returns>
    public static bool IsFirst(string? link, out IDisposable? claim, out bool isTold)
    {
        const int Tries = 20;
        isTold = false;
        for (int i = 0; i < Tries; i++)
        {
            if (Folders.TryClaim(out claim)) return true;
            isTold = Tell(link);
            if (isTold) return false;
        }

        claim = null;
        return false;
    }

    /// <summary>The link of a further start, once: empty if it had none; none if nobody has come.</summary>
    public string? Take() => Interlocked.Exchange(ref come, null);

    /// <summary>Waits until others can have its name: the game may be about to start itself again.</summary>
    public void Dispose()
    {
        end.Cancel();
        listening.Wait();
    }

    /// <returns>False when the game that is open does not answer.</returns>
    static bool Tell(string? link)
    {
        const int Patience = 250;
        try
        {
            using NamedPipeClientStream pipe = new(".", Name, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(Patience);
            pipe.Write(Encoding.UTF8.GetBytes(link ?? ""));
            return true;
        }
        catch (Exception e) when (e is IOException or TimeoutException or UnauthorizedAccessException)
        {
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
                    Name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(end.Token);
                byte[] link = new byte[LongestLink];
                int length = await pipe.ReadAtLeastAsync(link, link.Length, throwOnEndOfStream: false, end.Token);
                come = Encoding.UTF8.GetString(link, 0, length);
            }
        }
        catch (Exception e) when (e is IOException or OperationCanceledException or UnauthorizedAccessException)
        {
            // Without it a second start says that the game is open already.
        }
    }
}
