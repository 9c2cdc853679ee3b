namespace Mollips;

/// <summary>Loads the flows of stories one after the other, before they are needed.</summary>
public sealed class PreloadableStoryTimeContainer
{
    public PreloadableStoryTimeContainer() => OnLoad += LoadNext;

    public delegate void OnLoadCompleteEvent(string stKey);

    /// <summary>The flow of this story is loaded, also when the story has been forgotten meanwhile.</summary>
    public event OnLoadCompleteEvent OnLoad;

    /// <summary>By the keys of their stories, in the order in which they came.</summary>
    public OrderedDictionary<string, PreloadableStoryTime> Templates { get; } = [];

    public bool IsLoading { get; private set; }

    /// <summary>A story that is known already stays as it is.</summary>
    public void Add(string stKey, PreloadableStoryTime preloadableStoryTime, LoadPriority priority)
    {
        if (!Templates.TryAdd(stKey, preloadableStoryTime)) return;
        preloadableStoryTime.priority = priority;
        TryQueueLoad(stKey, LoadPriority.Low);
    }

    /// <summary>An urgent one is loaded at once, any other when it is its turn.</summary>
    /// <returns>False for an unknown story.</returns>
    public bool TryQueueLoad(string stKey, LoadPriority priority)
    {
        if (!Templates.TryGetValue(stKey, out PreloadableStoryTime? story)) return false;
        if (priority == LoadPriority.Low && IsLoading) return true;
        story.priority = priority;
        if (story.State == PreloadableState.NotStarted) StartLoading(stKey, story);
        return true;
    }

    public void RemoveStoryTime(string stKey) => Templates.Remove(stKey);

    void StartLoading(string stKey, PreloadableStoryTime story)
    {
        IsLoading = true;
        story.Load(_ => OnLoad(stKey));
    }

    void LoadNext(string loaded)
    {
        IsLoading = Templates.Values.Any(static story => story.State == PreloadableState.Loading);
        if (IsLoading) return;
        var next = Templates.Where(static entry => entry.Value.State == PreloadableState.NotStarted)
            .OrderBy(static entry => entry.Value.priority).FirstOrDefault();
        if (next.Value is not null) StartLoading(next.Key, next.Value);
    }
}
