using Quillotar.Utils.Debug;

namespace Mollips;

/// <summary>What creatures and stories are up to, step by step. Only the important steps reach the log.</summary>
public static class TraceLogging
{
    public enum LogPrio
    {
        LOW = 0,
        HIGH = 1,
    }

    /// <summary>What a developer wants to see just now.</summary>
    public static LogPrio currentLevel => SDKDebug.IsConsoleOpen ? LogPrio.LOW : LogPrio.HIGH;

    public static void Log(LogPrio level, Type sender, string message)
    {
        if (level == LogPrio.HIGH) Engine.Log.Info($"TRACE{{{level}}} - {sender.Name}: {message}");
    }
}
