using Quillotar.Utils.Debug.Console;

namespace Quillotar.Utils.Debug;

/// <summary>A debug switch and a log of its own for each outside service.</summary>
public static class SDKDebug
{
    public enum ServiceName
    {
        VexaAds = 0,
        Chartboost = 1,
        SuperAwesome = 2,
        Kidoz = 3,
        IronSourceMediation = 4,
        AdMobMediation = 5,
        StatsTracker = 6,
        HuaweiAds = 7,
        VexaTools = 9,
        EngineMediation = 11,
        IronSourceAnalytics = 12,
        DeepLinking = 13,
        GraviteMediation = 14,
        EngineAnalytics = 15,
        Mintegral = 16,
        OdeeoPlayOn = 17,
        Playwire = 18,
        VexaPulse = 19,
        Adverty = 20,
        Gadsme = 21,
        MetaMediation = 22,
    }

    /// <summary>More lines than that are not kept.</summary>
    const int MostLines = 500;

    static readonly List<ServiceName> services = [];
    static readonly Queue<SDKLog> lines = new(MostLines);

    /// <summary>A service has started.</summary>
    public static event Action<ServiceName>? ServiceStarted;

    /// <summary>A service has said something.</summary>
    public static event Action<SDKLog>? Logged;

    /// <summary>The developers' console is open: what only they want to see may show.</summary>
    public static bool IsConsoleOpen { get; set; }

    /// <summary>All that have started, in their order.</summary>
    public static IReadOnlyList<ServiceName> Services => services;

    /// <summary>The newest lines, oldest first.</summary>
    public static IEnumerable<SDKLog> Lines => lines;

    /// <summary>Services call it when they start; it gives them a switch in the developer console.</summary>
    public static void InitDebugService(ServiceName service)
    {
        if (services.Contains(service)) return;
        services.Add(service);
        ServiceStarted?.Invoke(service);
    }

    public static bool IsServiceInTestMode(ServiceName service) => SavedData.ReadInt($"SDKDebugging_{service}_enabled") == 1;

    public static void Log(ServiceName service, string message)
    {
        if (lines.Count == MostLines) lines.Dequeue();
        SDKLog line = new(service, message, Time.LocalNow);
        lines.Enqueue(line);
        Logged?.Invoke(line);
    }
}
