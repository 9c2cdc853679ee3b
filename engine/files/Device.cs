using System.Buffers.Text;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>Facts about the machine.</summary>
public static class Device
{
    /// <summary>Where Linux tells how many pages of memory the process holds.</summary>
    const string Pages = "/proc/self/statm";

    static readonly SafeFileHandle? pages = File.Exists(Pages) ? File.OpenHandle(Pages) : null;
    static readonly Lazy<bool> hasCryptography = new(FindCryptography);

    /// <summary>Language and region that the user reads, as in "de_AT".</summary>
    public static string Language { get; set; } = new[] { "LC_ALL", "LC_MESSAGES", "LANG" }
        .Select(Environment.GetEnvironmentVariable).FirstOrDefault(static name => !string.IsNullOrEmpty(name)) ?? "en";

    /// <summary>The player works with the game, and with no other program.</summary>
    public static bool HasFocus { get; set; } = true;

    /// <summary>Keeps the screen from going dark while nobody touches anything.</summary>
    public static bool StaysAwake { get; set; }

    /// <summary>
    /// Whether .NET can encipher, digest and ask https servers. On a Linux without libssl the first try would end the game, and nobody
    /// could catch that.
    /// </summary>
    public static bool HasCryptography => hasCryptography.Value;

    /// <summary>Bytes of memory that the game holds. It may be asked in every frame: unlike .NET's own figure it allocates nothing.</summary>
    public static long UsedMemory
    {
        get
        {
            if (pages is null) return Environment.WorkingSet;
            Span<byte> text = stackalloc byte[100];
            text = text[..RandomAccess.Read(pages, text, 0)];
            Utf8Parser.TryParse(text[(text.IndexOf((byte)' ') + 1)..], out long count, out _);
            return count * Environment.SystemPageSize;
        }
    }

    static bool FindCryptography()
    {
        if (!OperatingSystem.IsLinux() || OpenSslAvailable() != 0) return true;
        Log.Warning("libssl is missing: nothing can be enciphered, and no https server can be asked.");
        return false;
    }

    [DllImport("libSystem.Security.Cryptography.Native.OpenSsl", EntryPoint = "CryptoNative_OpenSslAvailable")]
    static extern int OpenSslAvailable();
}
