using Engine;
using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Bench;

/// <summary>A story with three players in the whole house, in which all twelve creatures live and everything is unpacked.</summary>
static class StoryBench
{
    /// <summary>Most of the story, at 60 a second.</summary>
    const int FrameCount = 1800;

    public static Measurement Frame()
    {
        Begin();
        return Frames.Measure(FrameCount).Judge();
    }

    static void Begin()
    {
        FreshGame.Begin();

        // Other measurements have creatures of their own.
        AnimalManagerData.Instance?.DestroyNow();
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetInt("Completed_Tutorial", (int)TutorialManager.TutorialStageProgress.PlayFirstMinigame);
        SavedData.SetInt("ST_con", StoryTimeDataConverter.CURRENT_VERSION);
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Range(1, 13).Select(static story => story == 12 ? 0 : 1)));
        foreach (DisplayKVP<AnimalData> animal in CreatureCatalogue.Make().animalDict)
        {
            SavedData.SetInt(AnimalPrefix + animal.Key, (int)AnimalStage.Adult);
        }

        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
        Scenes.Load("House");
        for (int i = 0; i < 300; i++) World.Step(1f / 60, draw: true);
        StoryTimeManager.Instance!.InitStoryTime("12 Hiding", null, isTest: false);
        for (int i = 0; i < 180; i++) World.Step(1f / 60, draw: true);
        if (!StoryTimeManager.Instance.isStoryTimePlaying) throw new InvalidOperationException("The story has not begun.");
    }
}
