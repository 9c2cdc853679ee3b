using Engine;

namespace Mollips;

/// <summary>Leads the player through the first day.</summary>
public sealed class TutorialManager : Component
{
    /// <summary>Seconds before the hand points at a pickup, and at a story or a minigame's door.</summary>
    public static float currencyHintTimeOut = 5, storyHintTimeOut = 5;

    public delegate void TutorialProgressEvent(TutorialStageProgress stage);

    public static event TutorialProgressEvent? OnTutorialProgress;

    public enum TutorialStageProgress
    {
        None = 0,
        HatchFirstEgg = 1,
        CollectableRewardCompleted = 2,
        HatchFirstItem = 3,
        FeedFirstBaby = 4,
        FirstStoryCompleted = 5,
        PlayFirstMinigame = 6,
    }

    public static TutorialManager? Instance { get => field == null ? null : field; private set; }

    public TutorialStageProgress tutorialStage { get; private set; }

    public void SetCompletedTutorialStage(TutorialStageProgress completedStage)
    {
        if (completedStage < tutorialStage) return;
        tutorialStage = completedStage;
        OnTutorialProgress?.Invoke(completedStage);
    }

    public void ShowGrowAnimalHint(Transform target) { }

    public void HideGrowAnimalHint() { }

    /// <summary>From the machine with the bottles to whoever is hungry.</summary>
    public void ShowFeedBabyHint(Transform baby, Transform machine) { }

    /// <summary>The same after a while, when the player does nothing.</summary>
    public void ShowFeedBabyHintTutorial(Transform baby, Transform machine) { }

    public void HideFeedBabyHint() { }

    public void ShowFirstEggHatchHint(Transform egg) { }

    public void HideFirstEggHatchHint() { }

    public void ShowClickItemHatchHint(Transform box) { }

    public void HideClickItemHatchHint() { }

    public void ShowCollectableHint(CollectibleReward pickup) { }

    public void HideCollectableHint() { }

    public void ShowMinigameHint(Transform door) { }

    public void HideMinigameHint() { }

    protected override void Wake() => Instance = this;
}
