using static Mollips.AnimalManager;

namespace Mollips;

/// <summary>
/// The game leads a new player from the first egg to the first minigame, each step after the one before it. Whoever changes creatures,
/// stories or furniture by a cheat has left that path, and the game would wait for the next step forever.
/// </summary>
static class FirstDays
{
    public static void End()
    {
        if (HouseController.IsFirstTimePlaying()) Hatch(FirstAnimalKey);
        if (TutorialManager.Instance is { tutorialStage: < TutorialManager.TutorialStageProgress.PlayFirstMinigame } tutorial)
        {
            tutorial.SetCompletedTutorialStage(TutorialManager.TutorialStageProgress.PlayFirstMinigame);
        }
    }

    /// <summary>The light goes out when its egg has gone.</summary>
    static void Hatch(string key)
    {
        AnimalManager.Instance!.SetAnimalStage(key, AnimalStage.Baby);
        HouseController.Instance!.SpawnAnimal(key, AnimalStage.Baby, Vector3.Zero);
    }
}
