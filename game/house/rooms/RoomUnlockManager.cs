using Quillotar;

namespace Mollips;

/// <summary>Opens the rooms of the house: those of all finished stories at the start of a visit, and one more when a story ends.</summary>
public sealed class RoomUnlockManager : Component
{
    public required RoomUnlockManagerData Manager;

    readonly HashSet<string> shown = [];

    public delegate void ManagerLoadedEvent();

    public delegate void RoomUnlockEvent(string roomKey);

    /// <summary>All rooms that are open are known.</summary>
    public static event ManagerLoadedEvent? OnRoomUnlockManagerLoaded;

    /// <summary>A story has opened a room.</summary>
    public static event RoomUnlockEvent? OnRoomUnlock;

    public static RoomUnlockManager? Instance { get => field.Living(); private set; }

    /// <summary>Rooms that are awake; the more, the more stories are offered at a time.</summary>
    public int RoomCount => shown.Count;

    public bool IsRoomUnlocked(string roomKey) => RoomUnlockManagerData.GetRoomUnlockData(roomKey)?.activeAfterStorytime.name switch
    {
        null or StoryTimeItem.End => false,
        StoryTimeItem.Beginning => true,
        string story => StoryTimeManager.Instance!.FinishedStoryTimes.Contains(story),
    };

    /// <summary>The room that a story will open is part of the story already.</summary>
    public void CheckForSceneUnlockDuringStorytime(string storyKey)
    {
        foreach (DisplayKVP<RoomUnlockScriptableObject> room in Manager.itemDict)
        {
            if (room.Value.activeAfterStorytime.name == storyKey) EnableRoom(room.Key);
        }
    }

    public void CheckForSceneUnlockAfterStorytime(string storyKey)
    {
        foreach (DisplayKVP<RoomUnlockScriptableObject> room in Manager.itemDict)
        {
            if (room.Value!.activeAfterStorytime.name != storyKey) continue;
            HouseController.Instance!.SetRoomActive(room.Key);
            OnRoomUnlock?.Invoke(room.Key);
        }
    }

    protected override void Wake()
    {
        if (this.GivesWayTo(Instance)) return;

        Instance = this;
        if (StoryTimeManager.Instance is not null) Init();
        else StoryTimeManager.OnStoryTimeManagerLoad += InitOnce;
    }

    protected override void OnDestroyed()
    {
        StoryTimeManager.OnStoryTimeManagerLoad -= InitOnce;
        StoryTimeManager.OnStoryTimeStarted -= CheckForSceneUnlockDuringStorytime;
        StoryTimeManager.OnStoryTimeFinished -= CheckForSceneUnlockAfterStorytime;
    }

    void Init()
    {
        shown.Clear();
        StoryTimeManager.OnStoryTimeStarted += CheckForSceneUnlockDuringStorytime;
        StoryTimeManager.OnStoryTimeFinished += CheckForSceneUnlockAfterStorytime;
        foreach (DisplayKVP<RoomUnlockScriptableObject> room in Manager.itemDict)
        {
            if (!IsRoomUnlocked(room.Key)) continue;
            EnableRoom(room.Key);
            HouseController.Instance!.SetRoomActive(room.Key);
        }

        OnRoomUnlockManagerLoaded?.Invoke();
    }

    void InitOnce()
    {
        StoryTimeManager.OnStoryTimeManagerLoad -= InitOnce;
        Init();
    }

    void EnableRoom(string roomKey)
    {
        HouseController.Instance!.EnableRoom(roomKey);
        shown.Add(roomKey);
    }
}
