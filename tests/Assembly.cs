using System.Runtime.CompilerServices;
using Quillotar;

// The game has one world, one clock and one store, so its tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Tests;

/// <summary>Several processes test at once. Each has files of its own, none touches those of a player, and no server hears of them.</summary>
static class OwnFiles
{
    [ModuleInitializer]
    internal static void Use()
    {
        Servers.ForgetAll();
        DirectoryInfo folder = Directory.CreateTempSubdirectory("mollips-tests");
        Folders.Data = Path.Combine(folder.FullName, "data");
        Folders.Preferences = Path.Combine(folder.FullName, "preferences");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => folder.Delete(recursive: true);
    }
}
