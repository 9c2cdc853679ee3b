using Engine;

namespace Mollips;

/// <summary>Every story by its key.</summary>
public sealed class StoryTimeManagerData : DataAsset
{
    const string Beginning = "START", End = "END";

    public List<DisplayKVP<StoryTimeScriptableObject>> storyTimeDict = [];

    string[]? keys;

    public delegate void UpdateAction();

    /// <summary>The list is there, or has changed.</summary>
    public static event UpdateAction? ValuesUpdated;

    public static StoryTimeManagerData? Instance { get => field == null ? null : field; private set; }

    /// <summary>Of the live stories, between "START" and "END".</summary>
    public string[] Keys =>
        keys ??= [Beginning, .. storyTimeDict.Where(static entry => entry.Value.isLive).Select(static entry => entry.Key), End];

    /// <summary>To be called when the list has changed.</summary>
    public void Update()
    {
        keys = null;
        ValuesUpdated?.Invoke();
    }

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
            Update();
            return;
        }

        Log.Error("Can't have multiple storyTime managers!");
        DestroyNow();
    }
}
