using System.Globalization;
using Quillotar;

namespace Mollips;

/// <summary>Opens the minigames to which stories lead, and puts to use what somebody brings home from one.</summary>
public sealed class MinigameDoors : Component
{
    public List<MinigameUnlockAsset> minigameUnlockSO = [];

    bool areStoriesLoaded, areHintsLoaded, isComingHome;

    static MinigameDoors? Instance { get => field.Living(); set; }

    static MinigameManager Minigames => MinigameManager.Instance!;

    protected override void Wake()
    {
        if (!this.StaysAsOnlyOne(Instance)) return;
        Instance = this;
        StoryTimeManager.OnStoryTimeManagerLoad += OnStoryTimeManagerLoad;
        StoryTimeManager.OnStoryTimeFinished += OnStoryTimeFinished;
        HintManager.OnHintManagerLoad += OnHintManagerLoad;
        if (SceneTransitionManager.Instance is not { } transitions) return;
        transitions.OnSceneLoadedEvent += OnSceneLoaded;
        transitions.OnSceneTransitionStateChanged += OnTransitionStateChanged;
    }

    protected override void OnDestroyed()
    {
        StoryTimeManager.OnStoryTimeManagerLoad -= OnStoryTimeManagerLoad;
        StoryTimeManager.OnStoryTimeFinished -= OnStoryTimeFinished;
        HintManager.OnHintManagerLoad -= OnHintManagerLoad;
        if (SceneTransitionManager.Instance is not { } transitions) return;
        transitions.OnSceneLoadedEvent -= OnSceneLoaded;
        transitions.OnSceneTransitionStateChanged -= OnTransitionStateChanged;
    }

    /// <summary>Opens all that the finished stories have earned. Nothing is ever closed again.</summary>
    void OnStoryTimeManagerLoad()
    {
        areStoriesLoaded = true;
        List<string> finished = StoryTimeManager.Instance!.FinishedStoryTimes;
        foreach (MinigameUnlockAsset asset in minigameUnlockSO)
        {
            string story = asset.activeAfterStorytime.name;
            if (story != StoryTimeItem.Beginning && !finished.Contains(story)) continue;
            Minigames.SetMinigameState(asset.minigame, MinigameState.Unlocked, load: true);
        }
    }

    void OnStoryTimeFinished(string name)
    {
        if (Minigames.GetMinigameInstructions().Split(';')[0] == name) Minigames.ForgetErrand();
        foreach (MinigameUnlockAsset asset in minigameUnlockSO)
        {
            if (asset.activeAfterStorytime.name == name) Minigames.SetMinigameState(asset.minigame, MinigameState.Unlocked, load: false);
        }
    }

    void OnHintManagerLoad() => areHintsLoaded = true;

    void OnSceneLoaded(string sceneName)
    {
        isComingHome = sceneName == SceneTransitionManager.HOUSE_SCENE_NAME;
        areStoriesLoaded = areHintsLoaded = false;
    }

    void OnTransitionStateChanged(TransitionState state)
    {
        // The iris also opens for stories.
        if (state != TransitionState.AnimateInDone || !isComingHome || !areStoriesLoaded || !areHintsLoaded) return;
        isComingHome = false;
        BringHome();
    }

    /// <summary>Hangs up what was drawn, and opens what the minigame was played for.</summary>
    void BringHome()
    {
        string instructions = Minigames.GetMinigameInstructions();
        if (string.IsNullOrWhiteSpace(instructions))
        {
            if (Minigames.GetMinigameCreations(MinigameManager.CreationForHouseString) is [int drawing, ..])
            {
                HouseDrawingsController.Instance?.AddDrawingToRandomSlot(drawing, OnDrawingAdded);
            }

            return;
        }

        string destination = instructions.Split(';')[0];
        if (Minigames.GetMinigameCreations(destination) is [int creation, ..])
        {
            if (int.TryParse(destination, NumberStyles.Integer, CultureInfo.InvariantCulture, out int slot))
            {
                HouseDrawingsController.Instance?.AddDrawingToSlot(slot, creation, true, false, true, OnDrawingAdded);
            }
            else if (StoryTimeManager.Instance?.GetRequiredDrawingsAmount(destination) == 0)
            {
                // It was painted on the way to a token, and the player looks at what that is for.
                HouseDrawingsController.Instance?.AddDrawingToRandomSlot(creation, cameraMove: false, OnAddDrawing: didAdd =>
                {
                    if (!didAdd) return;
                    SoundManager.Play(HouseDrawingsController.Instance?.drawingHangSound);
                    Minigames.minigameCreations.Remove(destination);
                });
            }

            Log.Info($"do actions with {creation} for story \"{destination}\" hintmanager: {HintManager.Instance}");
        }

        if (HintManager.Instance?.GetStoryHint(destination) is { } hint)
        {
            // Whoever has no token still is offered the games again, and goes out for the same story or for something else.
            hint.OnHintPress();
            Minigames.ForgetErrand();
        }

        Open(ItemManager.Instance?.GetItemBox(destination));
        Open(ItemManager.Instance?.GetEggBox(destination));
    }

    static void Open(HatchableBox? box)
    {
        if (box == null) return;
        box.OnClickEnd(Vector3.Zero);
        Minigames.ForgetErrand();
    }

    static void OnDrawingAdded(bool didAdd)
    {
        if (didAdd) SoundManager.Play(HouseDrawingsController.Instance?.drawingHangSound);
        Minigames.ForgetErrand();
    }
}
