namespace Quillotar.Utils.Debug.Console;

/// <summary>What the developer console knows of the outside services: who has started, and their latest lines.</summary>
public static class ContentSDKDebugging
{
    const int LongestQueue = 200;

    static readonly List<SDKDebug.ServiceName> activated_debug_services = [];
    static readonly List<SDKLog> logQueue = [];

    public static IReadOnlyList<SDKDebug.ServiceName> ActivatedDebugServices => activated_debug_services;

    /// <summary>Newest first; beyond a limit the oldest go.</summary>
    public static IReadOnlyList<SDKLog> LogQueue => logQueue;

    public static void InitDebugService(SDKDebug.ServiceName service) => activated_debug_services.Add(service);

    public static void Add(SDKLog line)
    {
        if (logQueue.Count == LongestQueue) logQueue.RemoveAt(LongestQueue - 1);
        logQueue.Insert(0, line);
    }
}
