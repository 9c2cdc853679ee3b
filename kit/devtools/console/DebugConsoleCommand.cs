namespace Quillotar.Utils.Debug.Console;

/// <summary>What somebody may type into the console.</summary>
public sealed record DebugConsoleCommand(string command, string description, DebugConsoleCommand.CommandCallback commandCallback)
{
    /// <param name="line">All that was typed, the command's name first.</param>
    public delegate void CommandCallback(string line);
}
