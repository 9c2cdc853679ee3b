namespace Mollips;

/// <summary>Names a story.</summary>
public sealed class StoryTimeItem
{
    public string name = "";
}
