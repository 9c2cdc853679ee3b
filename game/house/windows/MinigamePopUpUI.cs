using Quillotar;

namespace Mollips;

/// <summary>Where the player chooses a minigame. Those that nobody has played yet call.</summary>
public sealed class MinigamePopUpUI : UserInterfaceBase
{
    /// <summary>By <see cref="Minigame"/>.</summary>
    public required List<MinigamePanelUI> minigamePanels;
    public SoundItem? uiClickSound;

    /// <summary>Those that have been unlocked while this house was open.</summary>
    readonly HashSet<Minigame> justUnlocked = [];

    public override void Open()
    {
        if (IsBusy) return;
        GoogleAnalytics.TrackPageview(isOpen ? "House" : "Minigames");
        foreach (MinigamePanelUI panel in minigamePanels)
        {
            panel.ActivateMinigameLock(!MinigamePanelUI.IsOpen(panel.minigame));
            Call(panel, !isOpen && !panel.active && MinigameManager.Instance?.IsMinigameBeenPlayed(panel.minigame) == false);
        }

        base.Open();
    }

    public override void Close()
    {
        base.Close();
        GoogleAnalytics.TrackPageview("House");
    }

    protected override void Wake()
    {
        base.Wake();
        foreach (MinigamePanelUI panel in minigamePanels)
        {
            panel.minigameButton.Clicked = () => StartMinigame(panel);
            panel.Get<Rattle>()!.Lead = () => ShowKey(panel.minigame);
        }

        MinigameManager.OnMinigameStateChanged += OnMinigameStateChanged;
    }

    protected override void Start()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        Owner.SetActive(false);
    }

    protected override void OnDestroyed() => MinigameManager.OnMinigameStateChanged -= OnMinigameStateChanged;

    /// <summary>Lets it breathe until it is pressed for the first time.</summary>
    static void Call(MinigamePanelUI panel, bool calls)
    {
        UIButtonScaler scaler = panel.Get<UIButtonScaler>()!;
        scaler.DisableIdleAnimation();
        scaler.idleAnimationEnabled = calls;
        scaler.StartIdleAnimation();
    }

    void StartMinigame(MinigamePanelUI panel)
    {
        SoundManager.Play(uiClickSound);
        string started = $"Started {panel.minigame} Minigame";
        if (justUnlocked.Contains(panel.minigame)) AnalyticsWrapper.TrackEventOnce(started, started);
        MinigameManager.Instance?.LoadMinigame(panel.minigame, "", didMinigameRestart: false);
    }

    /// <summary>Goes to the story that opens a minigame, if it can be played already.</summary>
    void ShowKey(Minigame minigame)
    {
        string? story = HouseController.Instance?.minigameDoors.Find(door => door.minigame == minigame)?.storyRequired.name;
        if (story is not null) CameraController.Instance?.ShowInstead(this, HintManager.Instance?.GetStoryHint(story)?.Transform);
    }

    void OnMinigameStateChanged(Minigame minigame, MinigameState state)
    {
        Log.Info($"state changed {minigame}  state: {state}");
        if (state == MinigameState.Unlocked) justUnlocked.Add(minigame);
        minigamePanels.Find(panel => panel.minigame == minigame)?.ActivateMinigameLock(state != MinigameState.Unlocked);
    }
}
