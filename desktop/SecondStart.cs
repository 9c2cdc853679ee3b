using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Desktop;

/// <summary>There is one game to a player: a second start only brings the window of the first one forward.</summary>
sealed class SecondStart : IDisposable
{
    readonly CancellationTokenSource end = new();
    volatile bool hasCome;

    public SecondStart() => Task.Run(Listen);

    /// <summary>Each player's folder has a name of its own.</summary>
    static string Name => "mollips-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Folders.Data)))[..16];

    /// <summary>Tells the game that is open already.</summary>
    /// <returns>False when it does not answer.</returns>
    public static bool Tell()
    {
        const int Patience = 2000;
        try
        {
            using NamedPipeClientStream pipe = new(".", Name, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(Patience);
            return true;
        }
        catch (Exception e) when (e is IOException or TimeoutException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>True once for each further start.</summary>
    public bool Take()
    {
        if (!hasCome) return false;
        hasCome = false;
        return true;
    }

    public void Dispose() => end.Cancel();

    async Task Listen()
    {
        try
        {
            while (true)
            {
                using NamedPipeServerStream pipe = new(
                    Name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(end.Token);
                hasCome = true;
            }
        }
        catch (Exception e) when (e is IOException or OperationCanceledException or UnauthorizedAccessException)
        {
            // Without it a second start says that the game is open already.
        }
    }
}
