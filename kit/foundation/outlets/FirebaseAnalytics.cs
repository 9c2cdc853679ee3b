using Quillotar.Logging;

namespace Quillotar;

/// <summary>Stands where the analytics client would: events go to the log, and nothing leaves the machine.</summary>
public static class FirebaseAnalytics
{
    public static void LogEvent(string name, params (string Name, object Value)[] parameters) =>
        VexaLogger.Log($"Analytics event {name} {string.Join(", ", parameters)}");
}
