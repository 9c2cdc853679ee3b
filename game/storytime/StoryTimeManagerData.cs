using Engine;

namespace Mollips;

/// <summary>Every story by its key.</summary>
public sealed class StoryTimeManagerData : DataAsset
{
    const string Beginning = "START", End = "END";

    public List<DisplayKVP<StoryTimeScriptableObject>> storyTimeDict = [];

    /// <summary>Of the live stories, between "START" and "END".</summary>
    public string[] Keys => field ??= [Beginning, .. storyTimeDict.Where(static entry => entry.Value.isLive).Select(static entry => entry.Key), End];

    public static StoryTimeManagerData? Instance { get => field == null ? null : field; private set; }

    /// <summary>Also one that is not live; none for an unknown key.</summary>
    public StoryTimeScriptableObject? GetStoryTime(string name)
    {
        foreach (DisplayKVP<StoryTimeScriptableObject> entry in storyTimeDict)
        {
            if (entry.Key == name) return entry.Value;
        }

        return null;
    }

    public bool StoryTimeExists(string name) => GetStoryTime(name) is not null;

    /// <summary>The place among the keys, -1 when it is not there.</summary>
    public int GetIndex(string key) => Array.IndexOf(Keys, key);

    protected override void OnEnabled()
    {
        if (Instance is null)
        {
            Instance = this;
            return;
        }

        Log.Error("Can't have multiple storyTime managers!");
        DestroyNow();
    }
}
