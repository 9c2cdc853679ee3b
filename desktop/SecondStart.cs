using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Desktop;

/// <summary>There is one game to a player: a second start only brings the window of the first one forward.</summary>
sealed class SecondStart : IDisposable
{
    const int LongestLink = 4000;

    readonly CancellationTokenSource end = new();
    readonly Task listening;
    string? come;

    public SecondStart() => listening = Task.Run(Listen);

    /// <summary>Each player's folder has a name of its own.</summary>
    static string Name => "mollips-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Folders.Data)))[..16];

    /// <summary>Tells the game that is open already.</summary>
    /// <param name="link">With which this one was started.</param>
    /// <returns>False when it does not answer.</returns>
    public static bool Tell(string? link)
    {
        const int Patience = 2000;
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

    /// <summary>The link of a further start, once: empty if it had none; none if nobody has come.</summary>
    public string? Take() => Interlocked.Exchange(ref come, null);

    /// <summary>Waits until others can have its name: the game may be about to start itself again.</summary>
    public void Dispose()
    {
        end.Cancel();
        listening.Wait();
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
