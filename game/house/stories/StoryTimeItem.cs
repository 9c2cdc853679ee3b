namespace Mollips;

/// <summary>Names a story.</summary>
public sealed class StoryTimeItem
{
    /// <summary>These stand for no story: open from the beginning, and not before a story that is still to be written.</summary>
    public const string Beginning = "START", End = "END";

    public string name = "";
}
