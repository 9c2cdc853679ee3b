using System.Globalization;

namespace Quillotar.Logging;

/// <summary>The kit's way into the game's log, from any thread.</summary>
public static class VexaLogger
{
    public static LogConfig LogConfig => field ??= new LogConfig();

    public static void Log(object? message, string? tag = null, SceneObject? context = null) =>
        Engine.Log.Info(Line(message, tag, context));

    public static void LogWarning(object? message, string? tag = null, SceneObject? context = null) =>
        Engine.Log.Warning(Line(message, tag, context));

    public static void LogError(object? message, string? tag = null, SceneObject? context = null) =>
        Engine.Log.Error(Line(message, tag, context));

    public static void LogException(Exception exception, SceneObject? context = null) =>
        Engine.Log.Exception(exception, context?.Name ?? "The kit");

    public static void LogFormat(LogType type, string format, params object?[] args)
    {
        string line = string.Format(CultureInfo.InvariantCulture, format, args);
        if ((type & (LogType.Error | LogType.Exception)) != 0) LogError(line);
        else if ((type & LogType.Warning) != 0) LogWarning(line);
        else Log(line);
    }

    static string Line(object? message, string? tag, SceneObject? context) =>
        $"{(tag is null ? "" : $"[{tag}] ")}{message}{(context is null ? "" : $" ({context.Name})")}";
}
