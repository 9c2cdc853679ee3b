namespace Bake;

/// <summary>A fault in an asset, in the form in which MSBuild and editors show errors.</summary>
public sealed class BakeError(string file, int line, string text) : Exception(text)
{
    public override string ToString() => $"{file}{(line > 0 ? $"({line})" : "")}: error BAKE: {Message}";
}
