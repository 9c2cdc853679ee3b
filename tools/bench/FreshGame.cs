using Engine;
using Mollips;
using Quillotar;

namespace Bench;

/// <summary>A game in which nobody has played yet, with files of its own.</summary>
static class FreshGame
{
    /// <summary>Everything lies in it, and goes with the process.</summary>
    static readonly DirectoryInfo home = Directory.CreateTempSubdirectory("bench");

    static FreshGame() => AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
    {
        FileQueue.Wait(TimeSpan.FromSeconds(10));
        home.Delete(recursive: true);
    };

    public static void Begin(int seed = 1)
    {
        World.Reset();
        string folder = Path.Combine(home.FullName, Path.GetRandomFileName());
        Folders.Data = Path.Combine(folder, "data");
        Folders.Preferences = Path.Combine(folder, "preferences");
        Preferences.Load();
        SavedData.Init(force: true);
        Time.SetWallClock(new DateTime(2026, 6, 1, 9, 0, 0, DateTimeKind.Utc));
        Chance.Seed(seed);
    }

    /// <summary>All rooms are awake and everything is out of its box.</summary>
    public static void Furnish()
    {
        SavedData.SetString("Story_Played", string.Join('|', Enumerable.Repeat(1, 13)));
        new StoryTimeDataConverter().SetIsNewFormatFlag(StoryTimeDataConverter.CURRENT_VERSION);
        foreach (HousePlan.Piece piece in HousePlan.Furniture) SavedData.SetString(piece.Tag + "_unlocked", "1");
    }
}
