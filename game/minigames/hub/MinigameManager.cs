using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>
/// Stands between the house and its minigames: which are open, which have been played, who comes along, and what is brought home.
/// </summary>
public sealed class MinigameManager : Component
{
    public const string UnlockedMinigamesDataString = "Unlocked_Minigames";

    /// <summary>Destination of drawings that are for the house and no place in particular.</summary>
    public const string CreationForHouseString = "House";

    public List<MinigameUnlockAsset> minigameUnlockSO = [];

    /// <summary>Where the way home leads and what for: a destination, ";" and a number for the minigame.</summary>
    public string minigameInstructions = "";

    /// <summary>Crafted items by destination.</summary>
    public Dictionary<string, List<int>> minigameCreations = [];
    public string justLoadedScene = "";

    /// <summary>What was earned: currency, "," and amount, each followed by ";".</summary>
    public string minigameRewards = "";

    /// <summary>Keys of the creatures that come along.</summary>
    public List<string> travellingMollips = [];
    public SaveDataContainer<string>? minigamesSavedData;
    public bool storyTimeManagerLoaded, hintManagerLoaded;
    public bool minigameRestarted;

    bool isComingHome;

    public delegate void OnMinigameStateChangeEvent(Minigame minigame, MinigameState state);

    public delegate void SetMinigameDebugCompleteEvent();

    /// <summary>A story has opened a minigame.</summary>
    public static event OnMinigameStateChangeEvent? OnMinigameStateChanged;

    /// <summary>The running minigame is to end as won.</summary>
    public event SetMinigameDebugCompleteEvent? OnSetMinigameDebugComplete;

    public static MinigameManager? Instance { get => field == null ? null : field; private set; }

    /// <summary>A level picked by a developer for the next start, or -1.</summary>
    public int debugSelectedLevel { get; set; } = -1;

    public static string SceneOf(Minigame minigame) => minigame switch
    {
        Minigame.Drawing => SceneTransitionManager.DRAWING_SCENE_NAME,
        Minigame.HatDecoration => "HatDecoration",
        Minigame.Golf => SceneTransitionManager.GOLF_SCENE_NAME,
        Minigame.Jumper => SceneTransitionManager.JUMPER_SCENE_NAME,
        Minigame.Constructor => SceneTransitionManager.CONSTRUCTOR_SCENE_NAME,
        _ => SceneTransitionManager.PETS_RACING_SCENE_NAME,
    };

    public MinigameState GetMinigameState(Minigame minigame)
    {
        string entry = Entry(minigame);
        return entry != "" && char.IsAsciiDigit(entry[0]) ? (MinigameState)(entry[0] - '0') : MinigameState.Locked;
    }

    public bool IsMinigameBeenPlayed(Minigame minigame)
    {
        string entry = Entry(minigame);
        int separator = entry.IndexOf(';');
        return separator > 0 && separator + 1 < entry.Length && entry[separator + 1] == '1';
    }

    /// <param name="load">True when this only restores what was so before: nobody is told.</param>
    public void SetMinigameState(Minigame minigame, MinigameState state, bool load)
    {
        Write(minigame, state, IsMinigameBeenPlayed(minigame));
        if (!load) OnMinigameStateChanged?.Invoke(minigame, state);
    }

    public void SetMinigameIsPlayed(Minigame minigame, bool isMinigameBeenPlayed) =>
        Write(minigame, GetMinigameState(minigame), isMinigameBeenPlayed);

    public bool IsNewMinigameAvailable() => Enum.GetValues<Minigame>().Any(
        minigame => GetMinigameState(minigame) == MinigameState.Unlocked && !IsMinigameBeenPlayed(minigame));

    /// <summary>Opens all that the finished stories have earned. Nothing is ever closed again.</summary>
    public void CheckForUnlockedMinigames()
    {
        List<string> finished = StoryTimeManager.Instance?.FinishedStoryTimes ?? [];
        foreach (MinigameUnlockAsset asset in minigameUnlockSO)
        {
            string story = asset.activeAfterStorytime.name;
            if (story != StoryTimeItem.Beginning && !finished.Contains(story)) continue;
            SetMinigameState(asset.minigame, MinigameState.Unlocked, load: true);
        }
    }

    /// <param name="additionalInstructions">Blank keeps the instructions there are.</param>
    /// <returns>False while another change of scene runs.</returns>
    public bool LoadMinigame(Minigame minigame, string? additionalInstructions, bool didMinigameRestart)
    {
        if (travellingMollips.Count == 0) AddDefaultTravellingMollip();
        if (!string.IsNullOrWhiteSpace(additionalInstructions)) minigameInstructions = additionalInstructions;
        minigameRestarted = didMinigameRestart;
        return GameManager.Instance?.ChangeScene(SceneOf(minigame)) ?? false;
    }

    public void AddTravellingMollip(string animalKey, bool clear = false)
    {
        if (clear) travellingMollips.Clear();
        if (!travellingMollips.Contains(animalKey)) travellingMollips.Add(animalKey);
    }

    public void AddTravellingMollips(List<string> animalKeys, bool clear = false)
    {
        // It may be our own list, which is emptied first.
        string[] keys = [.. animalKeys];
        if (clear) travellingMollips.Clear();
        foreach (string key in keys) AddTravellingMollip(key);
    }

    public List<string> GetTravellingMollips() => travellingMollips;

    /// <summary>The first of all creatures comes along.</summary>
    public void AddDefaultTravellingMollip()
    {
        if (AnimalManager.Instance?.Data.animalDict is [var first, ..]) AddTravellingMollip(first.Key, clear: true);
    }

    public void AddMinigameCreation(string key, int craftedItemID, bool clear = false)
    {
        if (clear) minigameCreations.Clear();
        if (!minigameCreations.TryGetValue(key, out List<int>? creations)) minigameCreations[key] = creations = [];
        if (!creations.Contains(craftedItemID)) creations.Add(craftedItemID);
    }

    public List<int>? GetMinigameCreations(string st) => minigameCreations.GetValueOrDefault(st);

    public void ClearMinigameCreations() => minigameCreations.Clear();

    public void SetMinigameInstructions(string instructions) => minigameInstructions = instructions;

    public string GetMinigameInstructions() => minigameInstructions;

    public void SetReceivedAward(string rewards) => minigameRewards = rewards;

    public string GetReceivedAward() => minigameRewards;

    /// <summary>Pays at once, and notes it for the star bar of the house.</summary>
    public void AddReceivedAward(string currencyName, int amount)
    {
        CurrencyManager.Instance?.ChangeCurrency(currencyName, amount, false);
        minigameRewards += $"{currencyName},{amount.ToString(CultureInfo.InvariantCulture)};";
    }

    public bool DidMinigameRestart() => minigameRestarted;

    public void SetMinigameRestart(bool restart) => minigameRestarted = restart;

    public void CompleteCurrentMinigame() => OnSetMinigameDebugComplete?.Invoke();

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        minigamesSavedData = new SaveDataContainer<string>(UnlockedMinigamesDataString, "0;0");
        StoryTimeManager.OnStoryTimeFinished += OnStoryTimeFinished;
        StoryTimeManager.OnStoryTimeManagerLoad += OnStoryTimeManagerLoad;
        if (SceneTransitionManager.Instance is not { } transitions) return;
        transitions.OnSceneLoadedEvent += OnSceneLoaded;
        transitions.OnSceneTransitionStateChanged += OnTransitionStateChanged;
    }

    protected override void OnDestroyed()
    {
        StoryTimeManager.OnStoryTimeFinished -= OnStoryTimeFinished;
        StoryTimeManager.OnStoryTimeManagerLoad -= OnStoryTimeManagerLoad;
        HintManager.OnHintManagerLoad -= OnHintManagerLoad;
        if (SceneTransitionManager.Instance is not { } transitions) return;
        transitions.OnSceneLoadedEvent -= OnSceneLoaded;
        transitions.OnSceneTransitionStateChanged -= OnTransitionStateChanged;
    }

    string Entry(Minigame minigame) => minigamesSavedData!.GetValue((int)minigame);

    void Write(Minigame minigame, MinigameState state, bool isPlayed) =>
        minigamesSavedData!.SetValue((int)minigame, $"{(int)state};{(isPlayed ? 1 : 0)}");

    void OnStoryTimeManagerLoad()
    {
        storyTimeManagerLoaded = true;
        CheckForUnlockedMinigames();
    }

    void OnStoryTimeFinished(string name)
    {
        if (minigameInstructions.Split(';')[0] == name) ForgetErrand();
        foreach (MinigameUnlockAsset asset in minigameUnlockSO)
        {
            if (asset.activeAfterStorytime.name == name) SetMinigameState(asset.minigame, MinigameState.Unlocked, load: false);
        }
    }

    void OnHintManagerLoad() => hintManagerLoaded = true;

    void OnSceneLoaded(string sceneName)
    {
        HintManager.OnHintManagerLoad -= OnHintManagerLoad;
        justLoadedScene = sceneName;
        if (sceneName == SceneTransitionManager.DRAWING_SCENE_NAME)
        {
            Log.Info("loaded minigame instructions:" + minigameInstructions);
        }

        if (sceneName != SceneTransitionManager.HOUSE_SCENE_NAME) return;
        storyTimeManagerLoaded = hintManagerLoaded = false;
        isComingHome = true;
        HintManager.OnHintManagerLoad += OnHintManagerLoad;
    }

    void OnTransitionStateChanged(TransitionState state)
    {
        if (state != TransitionState.AnimateInDone || justLoadedScene != SceneTransitionManager.HOUSE_SCENE_NAME) return;
        minigameRewards = "";

        // The iris also opens for stories.
        if (!isComingHome || !storyTimeManagerLoaded || !hintManagerLoaded) return;
        isComingHome = false;
        BringHome();
    }

    /// <summary>Back in the house: hangs up what was drawn, and opens what the minigame was played for.</summary>
    void BringHome()
    {
        if (string.IsNullOrWhiteSpace(minigameInstructions))
        {
            if (GetMinigameCreations(CreationForHouseString) is [int drawing, ..])
            {
                HouseDrawingsController.Instance?.AddDrawingToRandomSlot(drawing, OnDrawingAdded);
            }

            return;
        }

        string destination = minigameInstructions.Split(';')[0];
        if (GetMinigameCreations(destination) is [int creation, ..])
        {
            if (int.TryParse(destination, NumberStyles.Integer, CultureInfo.InvariantCulture, out int slot))
            {
                HouseDrawingsController.Instance?.AddDrawingToSlot(slot, creation, true, false, true, OnDrawingAdded);
            }

            Log.Info($"do actions with {creation} for story \"{destination}\" hintmanager: {HintManager.Instance}");
        }

        if (HintManager.Instance?.GetStoryHint(destination) is { } hint)
        {
            // Whoever has no token still is offered the games again, and goes out for the same story or for something else.
            hint.OnHintPress();
            ForgetErrand();
        }

        Open(ItemManager.Instance?.GetItemBox(destination));
        Open(ItemManager.Instance?.GetEggBox(destination));
    }

    void Open(HatchableBox? box)
    {
        if (box == null) return;
        box.OnClickEnd(Vector3.Zero);
        ForgetErrand();
    }

    void OnDrawingAdded(bool didAdd)
    {
        if (didAdd) SoundManager.Play(HouseDrawingsController.Instance?.drawingHangSound);
        ForgetErrand();
    }

    void ForgetErrand()
    {
        ClearMinigameCreations();
        minigameInstructions = "";
    }
}
