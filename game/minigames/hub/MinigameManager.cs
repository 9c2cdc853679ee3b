using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>
/// Keeps what a minigame and the house have to know of each other: which are open, which have been played, who comes along, what for, and
/// what is brought home.
/// </summary>
public sealed class MinigameManager : Component
{
    public const string UnlockedMinigamesDataString = "Unlocked_Minigames";

    /// <summary>Destination of drawings that are for the house and no place in particular.</summary>
    public const string CreationForHouseString = "House";

    /// <summary>Where the way home leads and what for: a destination, ";" and a number for the minigame.</summary>
    public string minigameInstructions = "";

    /// <summary>Crafted items by destination.</summary>
    public Dictionary<string, List<int>> minigameCreations = [];

    /// <summary>What was earned: currency, "," and amount, each followed by ";".</summary>
    public string minigameRewards = "";

    /// <summary>Keys of the creatures that come along.</summary>
    public List<string> travellingMollips = [];
    public SaveDataContainer<string>? minigamesSavedData;
    public bool minigameRestarted;

    string justLoadedScene = "";

    public delegate void OnMinigameStateChangeEvent(Minigame minigame, MinigameState state);

    public delegate void SetMinigameDebugCompleteEvent();

    /// <summary>A story has opened a minigame.</summary>
    public static event OnMinigameStateChangeEvent? OnMinigameStateChanged;

    /// <summary>The running minigame is to end as won.</summary>
    public event SetMinigameDebugCompleteEvent? OnSetMinigameDebugComplete;

    public static MinigameManager? Instance { get => field.Living(); private set; }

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

    public void AddMinigameCreation(string key, int craftedItemID, bool clear = false)
    {
        if (clear) minigameCreations.Clear();
        if (!minigameCreations.TryGetValue(key, out List<int>? creations)) minigameCreations[key] = creations = [];
        if (!creations.Contains(craftedItemID)) creations.Add(craftedItemID);
    }

    public List<int>? GetMinigameCreations(string st) => minigameCreations.GetValueOrDefault(st);

    /// <summary>What the trip was for is done, or cannot be.</summary>
    public void ForgetErrand()
    {
        ClearMinigameCreations();
        minigameInstructions = "";
    }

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
        if (SceneTransitionManager.Instance is not { } transitions) return;
        transitions.OnSceneLoadedEvent += OnSceneLoaded;
        transitions.OnSceneTransitionStateChanged += OnTransitionStateChanged;
    }

    protected override void OnDestroyed()
    {
        if (SceneTransitionManager.Instance is not { } transitions) return;
        transitions.OnSceneLoadedEvent -= OnSceneLoaded;
        transitions.OnSceneTransitionStateChanged -= OnTransitionStateChanged;
    }

    /// <summary>The first of all creatures comes along.</summary>
    void AddDefaultTravellingMollip()
    {
        if (AnimalManager.Instance?.Data.animalDict is [var first, ..]) AddTravellingMollip(first.Key, clear: true);
    }

    void ClearMinigameCreations() => minigameCreations.Clear();

    string Entry(Minigame minigame) => minigamesSavedData!.GetValue((int)minigame);

    void Write(Minigame minigame, MinigameState state, bool isPlayed) =>
        minigamesSavedData!.SetValue((int)minigame, $"{(int)state};{(isPlayed ? 1 : 0)}");

    void OnSceneLoaded(string sceneName)
    {
        justLoadedScene = sceneName;
        if (sceneName == SceneTransitionManager.DRAWING_SCENE_NAME)
        {
            Log.Info("loaded minigame instructions:" + minigameInstructions);
        }
    }

    void OnTransitionStateChanged(TransitionState state)
    {
        if (state == TransitionState.AnimateInDone && justLoadedScene == SceneTransitionManager.HOUSE_SCENE_NAME) minigameRewards = "";
    }
}
