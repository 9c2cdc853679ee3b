using Engine;
using Quillotar;

namespace Look;

/// <summary>A game in which nobody has played yet, with files of its own. No server hears of it.</summary>
static class FreshGame
{
    /// <summary>Everything lies in it, and goes with the process.</summary>
    static readonly DirectoryInfo home = Directory.CreateTempSubdirectory("mollips-fresh");

    static FreshGame()
    {
        Servers.ForgetAll();
        AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
        {
            FileQueue.Wait(TimeSpan.FromSeconds(10));
            home.Delete(recursive: true);
        };
    }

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
}
