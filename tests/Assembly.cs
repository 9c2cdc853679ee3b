using System.Runtime.CompilerServices;

// The game has one world, one clock and one store, so its tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Tests;

/// <summary>Several processes test at once. Each has files of its own, and none touches those of a player.</summary>
static class OwnFiles
{
    [ModuleInitializer]
    internal static void Use()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("mollips-tests");
        Folders.Data = Path.Combine(folder.FullName, "data");
        Folders.Preferences = Path.Combine(folder.FullName, "preferences");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => folder.Delete(recursive: true);
    }
}
