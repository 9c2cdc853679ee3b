using static Mollips.TutorialManager;

namespace Mollips;

/// <summary>Before a cheat changes creatures, stories or furniture, whatever counts on them comes to its end.</summary>
static class QuietHouse
{
    public static void Make()
    {
        if (StoryTimeManager.Instance is { isStoryTimePlaying: true, activeFlowMachine: { } story }) story.Raise(StoryTimeManager.SkipEvent);
        if (HouseController.IsFirstTimePlaying()) HatchingUI.Instance?.OnEggHatch();

        // The first days lead from step to step, and would wait forever for one that a cheat has left out.
        if (TutorialManager.Instance is { tutorialStage: < TutorialStageProgress.PlayFirstMinigame } tutorial)
        {
            tutorial.SetCompletedTutorialStage(TutorialStageProgress.PlayFirstMinigame);
        }
    }
}
