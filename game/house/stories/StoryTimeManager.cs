using System.Globalization;
using Quillotar;
using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>
/// Knows which stories can be played, which wait for something and which are over. Rooms, items and hints follow what it says.
/// </summary>
public sealed partial class StoryTimeManager : Component
{
    /// <summary>For developers: 1 when no story waits for its time.</summary>
    public const string NoWaitKey = "NO_WAIT";

    const string ProgressKey = "Story_Played";
    const int Finished = 1, Shown = 2;

    public StoryTimeManagerData Manager = StoryTimeManagerData.Instance ?? new StoryTimeManagerData();

    /// <summary>What the creatures of a story do while it drives them.</summary>
    public EmptyAction? emptyAction;

    /// <summary>Keys of the stories that can be played now.</summary>
    public List<string> ActiveStoryTimes = [];

    /// <summary>Keys of those that still wait for something other than time.</summary>
    public List<string> InactiveStoryTimes = [];

    /// <summary>Keys of the stories that have been played to their end.</summary>
    public List<string> FinishedStoryTimes = [];

    readonly Dictionary<string, Routine> lockedStWaitRoutines = [];
    SaveDataContainer<int>? dataContainer;

    public delegate void StoryTimeFinishedEvent(string stKey);

    public delegate void StoryTimeStartedEvent(string stKey);

    public delegate void StoryTimeUnlockedEvent(string stKey);

    public delegate void StoryTimeLockedEvent(string stKey);

    public delegate void ManagerLoadedEvent();

    public static event StoryTimeFinishedEvent? OnStoryTimeFinished;

    public static event StoryTimeStartedEvent? OnStoryTimeStarted;

    /// <summary>A story can be played.</summary>
    public static event StoryTimeUnlockedEvent? OnStoryTimeUnlocked;

    /// <summary>A story cannot be played any more, or still not.</summary>
    public static event StoryTimeLockedEvent? OnStoryTimeLocked;

    /// <summary>The house has its stories, on every visit.</summary>
    public static event ManagerLoadedEvent? OnStoryTimeManagerLoad;

    public static StoryTimeManager? Instance { get => field.Living(); private set; }

    /// <summary>A story is about to begin: nothing else may.</summary>
    public bool isStoryTimeStarting { get; set; }

    /// <summary>The number at the beginning of a story's key, one or two digits; 0 when there is none.</summary>
    public static int ParseStoryNumberFromKey(string key)
    {
        for (int length = Math.Min(2, key.Length); length > 0; length--)
        {
            ReadOnlySpan<char> digits = key.AsSpan(0, length);
            if (int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out int number)) return number;
        }

        return 0;
    }

    /// <summary>The key of the story with the next number, or "NULL": progress is counted from 0, stories from 1.</summary>
    public static string GetStoryFromNumber(int number) =>
        Array.Find(Instance!.Manager.Keys, key => ParseStoryNumberFromKey(key) == number + 1) ?? "NULL";

    /// <summary>The stage that a requirement for a creature begins with.</summary>
    public static AnimalStage GetAnimalStage(string value) => (AnimalStage)(value[0] - '0');

    public static string GetAnimalKey(string value) => value[1..];

    public bool IsStoryTimeFinished(string key) =>
        ParseStoryNumberFromKey(key) is > 0 and int number && dataContainer!.GetValue(number - 1) == Finished;

    /// <summary>By their numbers.</summary>
    public List<string> GetFinishedStoryTimes()
    {
        IEnumerable<int> places = Enumerable.Range(0, dataContainer!.Length);
        return [.. places.Where(place => dataContainer[place] == Finished).Select(GetStoryFromNumber)];
    }

    public int CountUnplayed()
    {
        int count = 0;
        foreach (DisplayKVP<StoryTimeScriptableObject> entry in Manager.storyTimeDict)
        {
            if (entry.Value.isLive && !FinishedStoryTimes.Contains(entry.Key)) count++;
        }

        return count;
    }

    /// <summary>Whether a story waits for nothing but the thing with this tag.</summary>
    public bool IsAwaited(string itemTag)
    {
        StoryTimeRequirement thing = new(StoryTimeRequirementType.Item, itemTag);
        return InactiveStoryTimes.Exists(key => Manager.GetStoryTime(key)!.requirements is var needs && needs.Contains(thing)
            && EvaluateAllRequirements(Array.FindAll(needs, need => need != thing), key, out _) != StoryTimeState.Locked);
    }

    /// <summary>The player has seen that this story waits.</summary>
    public void StoryTimeGotShown(string stKey) => dataContainer!.SetValue(ParseStoryNumberFromKey(stKey) - 1, Shown);

    public void GetShownAndNotShownStoryTimes(out List<string> shown, out List<string> notShown)
    {
        shown = ActiveStoryTimes.FindAll(IsShown);
        notShown = ActiveStoryTimes.FindAll(key => !IsShown(key));

        bool IsShown(string key) => dataContainer!.GetValue(ParseStoryNumberFromKey(key) - 1) == Shown;
    }

    /// <summary>Whether a story can be played now. One that only lacks time gets its timer.</summary>
    public bool EvaluateStoryTime(
        StoryTimeRequirement[] requirements, string stKey, Action? onLocked, Action? onUnlocked, Action<bool, long>? onTimeOut)
    {
        switch (EvaluateAllRequirements(requirements, stKey, out int timeOut))
        {
            case StoryTimeState.Unlocked:
                onUnlocked?.Invoke();
                return true;
            case StoryTimeState.TimeOut:
                Timer timer = TimerManager.Instance!.AddTimer(stKey, TimeSpan.FromSeconds(timeOut), TimerAddRule.Cancel, out _);
                timer.StartTimer();
                TraceLogging.Log(
                    TraceLogging.LogPrio.HIGH,
                    typeof(StoryTimeManager),
                    $"{stKey} Evaluation returned with TimeOut (Time Left: {timer.GetTimeLeft()}, isDone: {timer.IsDone()}.");
                bool isDone = timer.IsDone() || SavedData.ReadInt(NoWaitKey) == 1;
                onTimeOut?.Invoke(isDone, timer.GetTimeLeft());
                return isDone;
            default:
                onLocked?.Invoke();
                return false;
        }
    }

    /// <summary>For developers: no story waits for its time any more.</summary>
    public void DebugRemoveTimers()
    {
        foreach (string key in Manager.Keys)
        {
            if (TimerManager.Instance!.GetTimer(key) is not { } timer) continue;
            timer.StopTimer(activateTimerEndEvent: true);
            SetStoryTimeAsActive(key);
        }

        foreach (Routine waiting in lockedStWaitRoutines.Values) waiting.Stop();
    }

    protected override void Start()
    {
        if (this.GivesWayTo(Instance)) return;

        if (AnimalManager.Instance is not null) Initialize();
        else AnimalManager.OnAnimalManagerLoad += Initialize;
    }

    protected override void OnDestroyed()
    {
        if (isStoryTimePlaying) LeaveStory();
        AnimalManager.OnAnimalManagerLoad -= Initialize;
        AnimalManager.OnUnlockAnimal -= AnimalUnlocked;
        AnimalManager.OnAnimalStateChanged -= AnimalStateChanged;
        NurseryBed.OnAnimalLoaded -= AnimalStateChanged;
        ItemManager.OnUnlockItem -= ItemUnlocked;
        OnStoryTimeFinished -= UnlockStoryBecauseOfStory;
    }

    static bool IsForAny(StoryTimeRequirement requirement) =>
        requirement.type == StoryTimeRequirementType.Animal && GetAnimalKey(requirement.value) == StoryCast.Any;

    StoryTimeState EvaluateAllRequirements(StoryTimeRequirement[] requirements, string stKey, out int timeOut)
    {
        timeOut = 0;
        int[] taken = new int[(int)AnimalStage.Adult + 1];
        foreach (StoryTimeRequirement requirement in requirements)
        {
            if (IsForAny(requirement)) continue;
            if (requirement.type == StoryTimeRequirementType.TimeOut)
            {
                timeOut = int.Parse(requirement.value, CultureInfo.InvariantCulture);
                continue;
            }

            if (!Holds(requirement)) return StoryTimeState.Locked;
            if (requirement.type == StoryTimeRequirementType.Animal) taken[(int)GetAnimalStage(requirement.value)]++;
        }

        // Whoever is named does not count as anybody.
        foreach (StoryTimeRequirement requirement in requirements)
        {
            if (!IsForAny(requirement)) continue;
            AnimalStage stage = GetAnimalStage(requirement.value);
            int available = stage == AnimalStage.Baby
                ? AnimalManager.Instance!.GetAllAnimalsOfStage(stage).Count(StoryCast.IsInBed)
                : AnimalManager.Instance!.AnimalCountOfStage(stage);
            if (++taken[(int)stage] > available) return StoryTimeState.Locked;
        }

        return timeOut == 0 ? StoryTimeState.Unlocked : StoryTimeState.TimeOut;
    }

    bool Holds(StoryTimeRequirement requirement) => requirement.type switch
    {
        StoryTimeRequirementType.Animal =>
            AnimalManager.Instance!.GetAnimalStage(GetAnimalKey(requirement.value)) == GetAnimalStage(requirement.value),
        StoryTimeRequirementType.StoryTime => FinishedStoryTimes.Contains(requirement.value),
        _ => ItemManager.Instance?.activeItemDict.GetValueOrDefault(requirement.value) is { } item
            && item != null && item.Owner.IsActiveInHierarchy,
    };

    void Initialize()
    {
        AnimalManager.OnAnimalManagerLoad -= Initialize;
        Instance = this;
        dataContainer = new SaveDataContainer<int>(ProgressKey, 0);

        // Without a version it is of the oldest one, even if no story has been shown yet, and must not pass for new.
        StoryTimeDataConverter converter = new();
        bool isNew = converter.GetFormatVersion() == 0 && !SavedData.HasKey(ProgressKey) && HouseController.IsFirstTimePlaying();
        if (isNew) converter.SetIsNewFormatFlag(StoryTimeDataConverter.CURRENT_VERSION);
        converter.BringUpToDate(dataContainer, Manager);
        LoadStoryTimes();
        AnimalManager.OnUnlockAnimal += AnimalUnlocked;
        AnimalManager.OnAnimalStateChanged += AnimalStateChanged;
        NurseryBed.OnAnimalLoaded += AnimalStateChanged;
        ItemManager.OnUnlockItem += ItemUnlocked;
        CurrencyManager.Instance?.ReturnLostCurrency();
        OnStoryTimeManagerLoad?.Invoke();

        // After the rooms, which have heard of it now: the next story may be in the one that opens.
        OnStoryTimeFinished += UnlockStoryBecauseOfStory;

        // Rooms and items have opened meanwhile.
        LoadStoryTimes();
    }

    void LoadStoryTimes()
    {
        ActiveStoryTimes = [];
        InactiveStoryTimes = [];
        FinishedStoryTimes = GetFinishedStoryTimes();
        foreach (string key in Manager.Keys[1..^1])
        {
            if (!IsStoryTimeFinished(key)) Evaluate(key);
        }
    }

    /// <summary>Puts a story into the list where it belongs, now or when its time has come.</summary>
    void Evaluate(string key)
    {
        if (FinishedStoryTimes.Contains(key)) return;
        EvaluateStoryTime(
            Manager.GetStoryTime(key)!.requirements,
            key,
            () => SetStoryTimeAsInactive(key),
            () => SetStoryTimeAsActive(key),
            (isDone, _) =>
            {
                if (lockedStWaitRoutines.TryGetValue(key, out Routine? waiting)) waiting.Stop();
                if (isDone) SetStoryTimeAsActive(key);
                else lockedStWaitRoutines[key] = Run(WaitForTime());
            });

        // Its time also goes on while the game or the computer sleeps. Whoever was there when the wait began may have grown up since.
        IEnumerator<Wait> WaitForTime()
        {
            do yield return Wait.Seconds(1);
            while (TimerManager.Instance!.GetTimer(key) is { } timer && !timer.IsDone());
            Evaluate(key);
        }
    }

    void SetStoryTimeAsActive(string stKey)
    {
        if (FinishedStoryTimes.Contains(stKey)) return;
        InactiveStoryTimes.Remove(stKey);
        if (!ActiveStoryTimes.Contains(stKey)) ActiveStoryTimes.Add(stKey);
        OnStoryTimeUnlocked?.Invoke(stKey);
    }

    void SetStoryTimeAsInactive(string stKey)
    {
        ActiveStoryTimes.Remove(stKey);
        if (!InactiveStoryTimes.Contains(stKey)) InactiveStoryTimes.Add(stKey);
        storyTimeTemplates.RemoveStoryTime(stKey);
        OnStoryTimeLocked?.Invoke(stKey);
    }

    void FinishStoryTime(string stKey)
    {
        InactiveStoryTimes.Remove(stKey);
        if (!FinishedStoryTimes.Contains(stKey)) FinishedStoryTimes.Add(stKey);
        OnStoryTimeFinished?.Invoke(stKey);
    }

    void AnimalUnlocked(string animalKey) => AnimalStateChanged(animalKey, AnimalStage.Egg);

    void AnimalStateChanged(string animalKey, AnimalStage stage)
    {
        Log.Info($"Animal state changed: {animalKey} to {stage}");
        EvaluateInactive(requirement => requirement.type == StoryTimeRequirementType.Animal
            && (IsForAny(requirement) || GetAnimalKey(requirement.value) == animalKey)
            && GetAnimalStage(requirement.value) == stage);
        foreach (string key in ActiveStoryTimes.ToArray())
        {
            if (!ActiveStoryTimes.Contains(key) || !HasLost(key, animalKey, stage)) continue;
            SetStoryTimeAsInactive(key);
            Log.Info("Locked ST successfully");
        }
    }

    /// <summary>A story needed the creature as it was.</summary>
    bool HasLost(string key, string animalKey, AnimalStage stage)
    {
        StoryTimeRequirement[] requirements = Manager.GetStoryTime(key)!.requirements;
        foreach (StoryTimeRequirement requirement in requirements)
        {
            if (requirement.type != StoryTimeRequirementType.Animal) continue;
            AnimalStage needed = GetAnimalStage(requirement.value);
            if (GetAnimalKey(requirement.value) == animalKey && needed != stage) return true;
            bool hasOutgrown = stage >= AnimalStage.Kid && needed == stage - 1;
            if (!IsForAny(requirement) || !hasOutgrown) continue;
            if (EvaluateStoryTime(requirements, key, null, null, null)) return false;
            Log.Info($"Setting story {key} as inactive cause of Animal growth");
            return true;
        }

        return false;
    }

    void ItemUnlocked(string itemTag) =>
        EvaluateInactive(requirement => requirement == new StoryTimeRequirement(StoryTimeRequirementType.Item, itemTag));

    void UnlockStoryBecauseOfStory(string finishedSt) => EvaluateInactive(
        requirement => requirement == new StoryTimeRequirement(StoryTimeRequirementType.StoryTime, finishedSt));

    /// <summary>Looks again at those waiting stories that such a requirement concerns.</summary>
    void EvaluateInactive(Predicate<StoryTimeRequirement> concerns)
    {
        foreach (string key in InactiveStoryTimes.ToArray())
        {
            if (!InactiveStoryTimes.Contains(key)) continue;
            if (Array.Exists(Manager.GetStoryTime(key)!.requirements, concerns)) Evaluate(key);
        }
    }
}
