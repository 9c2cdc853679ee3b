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

    /// <summary>The developers' console is open: what only they want to see may show.</summary>
    public static bool IsConsoleOpen { get; set; }

    /// <summary>All that have started, in their order.</summary>
    public static IReadOnlyList<ServiceName> Services => services;

    /// <summary>Services call it when they start; it gives them a switch in the developer console.</summary>
    public static void InitDebugService(ServiceName service)
    {
        if (!services.Contains(service)) services.Add(service);
    }

    public static bool IsServiceInTestMode(ServiceName service) => SavedData.ReadInt(Key(service)) == 1;

    /// <summary>Holds for good; a service looks at it when it starts.</summary>
    public static void SetTestMode(ServiceName service, bool isOn) => SavedData.SetInt(Key(service), isOn ? 1 : 0);

    public static void Log(ServiceName service, string message)
    {
        if (lines.Count == MostLines) lines.Dequeue();
        lines.Enqueue(new SDKLog(service, message, Time.LocalNow));
    }

    /// <summary>The oldest line that nobody has taken yet.</summary>
    public static bool TryTake(out SDKLog line) => lines.TryDequeue(out line);

    static string Key(ServiceName service) => $"SDKDebugging_{service}_enabled";
}
