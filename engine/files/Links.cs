using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Opens web pages in the system's browser, and nothing but web pages. Other links lead into the game.</summary>
public static class Links
{
    /// <summary>What links into this game begin with: its name in small letters.</summary>
    public static string Scheme { get; } = App.Name.ToLowerInvariant();

    /// <summary>The link with which the game has been started; whoever follows it takes it away.</summary>
    public static string? Start { get; set; }

    /// <summary>Hands a checked address to the system, as one argument. Tests put their own in its place.</summary>
    public static Action<Uri> Opener { get; set; } = static address =>
        Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    /// <returns>False for anything but an absolute http or https address, and where the system has no browser.</returns>
    public static bool Open(string address)
    {
        if (!IsWebAddress(address, out Uri? uri))
        {
            Log.Warning($"Not opened, since it is no web address: \"{address}\"");
            return false;
        }

        try
        {
            Opener(uri);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, address, "opening the page");
            return false;
        }
    }

    /// <summary>An absolute http or https address with a host.</summary>
    public static bool IsWebAddress(string address, [NotNullWhen(true)] out Uri? uri) =>
        TryRead(address, out uri)
            && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps)
            && uri.Host != "";

    /// <summary>For links from outside: the system's own reader fails with an exception on a few of them.</summary>
    public static bool TryRead(string link, [NotNullWhen(true)] out Uri? uri)
    {
        try
        {
            return Uri.TryCreate(link, UriKind.Absolute, out uri);
        }
        catch (Exception)
        {
            uri = null;
            return false;
        }
    }
}
