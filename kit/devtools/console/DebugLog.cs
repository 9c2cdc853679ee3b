namespace Quillotar.Utils.Debug.Console;

/// <summary>A line of the game's log, with the scene and the local time in which it was written.</summary>
public sealed record DebugLog(string logString, string stackTrace, LogKind type)
{
    public string sceneName { get; } = Scenes.ActiveName;

    public DateTime time { get; } = Time.LocalNow;
}
