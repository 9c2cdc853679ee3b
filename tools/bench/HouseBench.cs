using Engine;
using Look;
using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Bench;

/// <summary>The house on a full day: twelve creatures in view, all furniture, and the buttons.</summary>
static class HouseBench
{
    const int FrameCount = 900;

    public static Measurement Frame()
    {
        Enter();
        return Frames.Measure(FrameCount).Judge();
    }

    public static Measurement DrawCalls()
    {
        Enter();
        int most = 0;
        for (int i = 0; i < FrameCount; i++)
        {
            World.Step(1f / 60, draw: true);
            most = Math.Max(most, DrawList.Main.Batches.Length);
        }

        return new Measurement($"{most} draw calls", "60", most is > 0 and <= 60);
    }

    public static void Enter()
    {
        FreshGame.Begin();
        Furnish();
        string[] family = [.. CreatureCatalogue.Make().animalDict.Select(static animal => animal.Key)];
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetInt("Completed_Tutorial", (int)TutorialManager.TutorialStageProgress.FeedFirstBaby);
        foreach (string animal in family) SavedData.SetInt(AnimalPrefix + animal, (int)AnimalStage.Adult);
        IEnumerable<string> places = family.Select(static (animal, i) => $"{animal};({-60 + i}, {-3 - (i % 3)});90;90;90;90");
        SavedData.SetString("Animal_House_Data", string.Join('|', places));
        Scenes.Load("House");
        for (int i = 0; i < 10; i++) World.Step(1f / 60);
        KeepAllInView();

        // Some have begun their day in other rooms.
        for (int i = 0; i < 1500; i++) World.Step(1f / 60, draw: true);
    }

    /// <summary>Only what the window shows is lit, and nobody leaves the light.</summary>
    public static void KeepAllInView()
    {
        ActiveAreaConfinerController light = HouseController.Instance!.activeAreaConfinerController;
        Camera camera = Camera.Main!;
        float middle = camera.Transform.Position.X, half = camera.Size * camera.Aspect;
        light.RebuildConfiner(new Bounds(light.Bounds.Min with { X = middle - half }, light.Bounds.Max with { X = middle + half }));
    }

    /// <summary>All rooms are awake and everything is out of its box.</summary>
    public static void Furnish()
    {
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Repeat(1, 13)));
        new StoryTimeDataConverter().SetIsNewFormatFlag(StoryTimeDataConverter.CURRENT_VERSION);
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
    }
}
