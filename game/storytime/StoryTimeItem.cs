namespace Mollips;

/// <summary>Names a story.</summary>
public sealed class StoryTimeItem
{
    public string name = "";

    /// <summary>None for the names that stand for the beginning and the end.</summary>
    public StoryTimeScriptableObject? StoryTime => field ??= StoryTimeManager.Instance?.Manager.GetStoryTime(name);
}
