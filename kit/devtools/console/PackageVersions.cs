using Quillotar.VexaPulsePackage;

namespace Quillotar.Utils.Debug.Console;

/// <summary>What this build contains: a list for each part of the kit, with the libraries that it brings.</summary>
static class PackageVersions
{
    static readonly PackageVersion[][] packages =
    [
        [new("Quillotar Base", "2.1.31", new DateOnly(2025, 4, 28))],
        [new("Quillotar Intro", "2.1.0", new DateOnly(2025, 3, 5))],
        [new("Quillotar VexaPulse", VexaPulseWrapper.PACKAGE_VERSION, new DateOnly(2025, 4, 4))],
    ];

    public static void Init()
    {
        foreach (PackageVersion[] package in packages) DebugConsole.AddSDKVersion(package);
    }
}
