namespace Engine;

/// <summary>A script says something that nobody can do.</summary>
public sealed class ScriptError(int line, string text) : Exception(text)
{
    /// <summary>From 1 on; 0 concerns the whole file.</summary>
    public int Line => line;

    public override string ToString() => $"line {Line}: {Message}";
}
