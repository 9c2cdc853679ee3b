namespace Engine;

public enum LogKind
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}

/// <summary>What the game has to say to its developers.</summary>
public static class Log
{
    /// <summary>Text, stack trace (empty for plain messages) and kind of every line.</summary>
    public static event Action<string, string, LogKind>? Written;

    public static void Info(string text) => Write(text, "", LogKind.Log);

    public static void Warning(string text) => Write(text, "", LogKind.Warning);

    public static void Error(string text) => Write(text, Environment.StackTrace, LogKind.Error);

    public static void Exception(Exception fault, object? where = null, string doing = "") =>
        Write(
            $"{where}{(doing == "" ? "" : $" in {doing}")}: {fault.GetType().Name}: {fault.Message}",
            fault.StackTrace ?? "",
            LogKind.Exception);

    static void Write(string text, string trace, LogKind kind)
    {
        try
        {
            if (kind != LogKind.Log) Console.Error.WriteLine(kind == LogKind.Exception ? $"{kind}: {text}\n{trace}" : $"{kind}: {text}");
        }
        catch (IOException)
        {
            // The terminal that the game was started from has been closed.
        }

        Written?.Invoke(text, trace, kind);
    }
}
