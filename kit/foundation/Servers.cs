namespace Quillotar;

/// <summary>The maker's servers, each with scheme and host. Empty is none: nothing is asked, nothing is sent.</summary>
public static class Servers
{
    /// <summary>Where the configuration is looked for, in this order.</summary>
    public static string[] ConfigMirrors { get; set; } = [MakerSettings.Get("ConfigServer"), MakerSettings.Get("ConfigServerFallback")];

    /// <summary>Keeps saved data that makers have frozen.</summary>
    public static string Snapshots { get; set; } = MakerSettings.Get("SnapshotServer");

    /// <summary>Takes reports of damaged saves.</summary>
    public static string Reports { get; set; } = MakerSettings.Get("ReportServer");

    /// <summary>Says which events the maker wants, and where to.</summary>
    public static string Events { get; set; } = MakerSettings.Get("EventServer");

    /// <summary>For tools and tests: nobody hears of players who are none.</summary>
    public static void ForgetAll() => (ConfigMirrors, Snapshots, Reports, Events) = (["", ""], "", "", "");

    /// <param name="server">Makers write it with a closing slash or without.</param>
    public static string AddressOf(string server, string page) => $"{server.TrimEnd('/')}/{page}";
}
