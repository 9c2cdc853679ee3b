using System.Diagnostics;
using Engine;
using Mollips;
using Quillotar;
using static Mollips.AnimalManager;

namespace Bench;

/// <summary>The house on a full day: twelve creatures in view, all furniture, and the buttons.</summary>
static class HouseBench
{
    const int Frames = 900;

    public static Measurement Memory()
    {
        Enter();
        long bytes = MedianFrame.Measure(Frames).Bytes;
        return new Measurement($"{bytes} bytes in the median frame", "0", bytes == 0);
    }

    public static Measurement Time()
    {
        Enter();
        double time = MedianFrame.Measure(Frames).Milliseconds;
        return new Measurement($"{time:0.00} ms in the median frame", "at most 4", time <= 4);
    }

    public static Measurement DrawCalls()
    {
        Enter();
        int most = 0;
        for (int i = 0; i < Frames; i++)
        {
            World.Step(1f / 60, draw: true);
            most = Math.Max(most, DrawList.Main.Batches.Length);
        }

        return new Measurement($"{most} draw calls", "at most 60", most is > 0 and <= 60);
    }

    /// <summary>From the press on Play to the first frame in which the house lives, without the iris.</summary>
    public static Measurement Start()
    {
        FreshGame.Begin();
        Scenes.Load("_StartScene");
        for (int i = 0; i < 30; i++) World.Step(1f / 60, draw: true);
        long start = Stopwatch.GetTimestamp();
        SceneLoad load = Scenes.Load("House")!;
        while (!load.IsDone) World.Step(1f / 60, draw: true);
        World.Step(1f / 60, draw: true);
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        return new Measurement($"{seconds:0.00} s", "at most 1", seconds <= 1);
    }

    public static void Enter()
    {
        FreshGame.Begin();
        FreshGame.Furnish();
        string[] family = [.. CreatureCatalogue.Make().animalDict.Select(static animal => animal.Key)];
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetInt("Completed_Tutorial", (int)TutorialManager.TutorialStageProgress.FeedFirstBaby);
        foreach (string animal in family) SavedData.SetInt(AnimalPrefix + animal, (int)AnimalStage.Adult);
        IEnumerable<string> places = family.Select(static (animal, i) => $"{animal};({-60 + i}, {-3 - (i % 3)});90;90;90;90");
        SavedData.SetString("Animal_House_Data", string.Join('|', places));
        Scenes.Load("House");
        for (int i = 0; i < 360; i++) World.Step(1f / 60, draw: true);
    }
}
