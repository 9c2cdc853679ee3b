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
    static readonly string[] skins = ["animals/cat", "animals/bunny", "birds/owl", "animals/dragon"];

    /// <summary>What creatures begin or end may allocate; the frame in the middle may not.</summary>
    public static Measurement Memory()
    {
        long median = Median(static () =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            World.Step(1f / 60, draw: true);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
        return new Measurement($"{median} bytes in the median frame", "0", median == 0);
    }

    public static Measurement Time()
    {
        double median = Median(static () =>
        {
            long start = Stopwatch.GetTimestamp();
            World.Step(1f / 60, draw: true);
            return Stopwatch.GetElapsedTime(start).Ticks;
        }) / (double)TimeSpan.TicksPerMillisecond;
        return new Measurement($"{median:0.00} ms in the median frame", "at most 4", median <= 4);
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

    static long Median(Func<long> measureFrame)
    {
        Enter();
        long[] figures = new long[Frames];
        for (int i = 0; i < Frames; i++) figures[i] = measureFrame();
        Array.Sort(figures);
        return figures[Frames / 2];
    }

    static void Enter()
    {
        World.Reset();
        string folder = Directory.CreateTempSubdirectory("house").FullName;
        Folders.Data = Path.Combine(folder, "data");
        Folders.Preferences = Path.Combine(folder, "preferences");
        Preferences.Load();
        SavedData.Init(force: true);
        Chance.Seed(1);
        AnimalManagerData family = AnimalManagerData.Instance ?? new AnimalManagerData();
        family.animalDict = [.. Enumerable.Range(0, 12).Select(static i => new DisplayKVP<AnimalData>(i == 0 ? "cat" : $"creature {i}", new AnimalData()))];
        family.Enable();
        SavedData.SetInt(HouseController.FIRST_TIME_PLAYING_STRING, 0);
        SavedData.SetInt("Completed_Tutorial", (int)TutorialManager.TutorialStageProgress.FeedFirstBaby);
        foreach (DisplayKVP<AnimalData> animal in family.animalDict) SavedData.SetInt(AnimalPrefix + animal.Key, (int)AnimalStage.Adult);
        SavedData.SetString("Animal_House_Data", string.Join('|', family.animalDict.Select(static (animal, i) => $"{animal.Key};({-60 + i}, {-3 - (i % 3)});90;90;90;90")));
        Scenes.Load("House");
        for (int i = 0; i < 60; i++) World.Step(1f / 60, draw: true);
        for (int i = 0; i < family.animalDict.Count; i++)
        {
            HouseController.Instance!.GetAnimalObject(family.animalDict[i].Key)!.Get<Animal>()!.SwapSkin(skins[i % skins.Length]);
        }

        for (int i = 0; i < 300; i++) World.Step(1f / 60, draw: true);
    }
}
