using Engine;

namespace Mollips;

/// <summary>Plays the stories of the house.</summary>
public sealed class StoryTimeManager : Component
{
    /// <summary>Keys of the stories that have been played to their end.</summary>
    public List<string> FinishedStoryTimes = [];

    public delegate void StoryTimeFinishedEvent(string stKey);

    public delegate void ManagerLoadedEvent();

    public static event StoryTimeFinishedEvent? OnStoryTimeFinished;

    /// <summary>The house has its stories, on every visit.</summary>
    public static event ManagerLoadedEvent? OnStoryTimeManagerLoad;

    public static StoryTimeManager? Instance { get => field == null ? null : field; private set; }

    public bool isStoryTimePlaying { get; internal set; }

    public bool isStoryTimeStarting { get; internal set; }

    public void FinishStoryTime(string stKey)
    {
        if (!FinishedStoryTimes.Contains(stKey)) FinishedStoryTimes.Add(stKey);
        OnStoryTimeFinished?.Invoke(stKey);
    }

    protected override void Start()
    {
        Instance = this;
        OnStoryTimeManagerLoad?.Invoke();
    }
}
