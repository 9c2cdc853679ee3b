namespace Mollips;

/// <summary>Every story by its key.</summary>
public sealed class StoryTimeManagerData()
    : Catalogue<StoryTimeManagerData, StoryTimeScriptableObject>("Can't have multiple storyTime managers!")
{
    public List<DisplayKVP<StoryTimeScriptableObject>> storyTimeDict = [];

    /// <summary>Of the live stories, between the two that stand for no story.</summary>
    public override string[] Keys =>
    [
        StoryTimeItem.Beginning,
        .. storyTimeDict.Where(static entry => entry.Value.isLive).Select(static entry => entry.Key),
        StoryTimeItem.End,
    ];

    protected override List<DisplayKVP<StoryTimeScriptableObject>> Entries => storyTimeDict;

    /// <summary>Also one that is not live; none for an unknown key.</summary>
    public StoryTimeScriptableObject? GetStoryTime(string name) => Find(name)?.Value;

    public bool StoryTimeExists(string name) => Find(name) is not null;

    /// <summary>The place among the keys, -1 when it is not there.</summary>
    public int GetIndex(string key) => Array.IndexOf(Keys, key);
}
