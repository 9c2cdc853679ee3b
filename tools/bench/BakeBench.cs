using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>How long the assets take, all of them and when nothing has changed.</summary>
static class BakeBench
{
    public static Measurement Full()
    {
        string copy = Directory.CreateTempSubdirectory("mollips-bake").FullName;
        try
        {
            CopyFolder(Path.Combine(Repository, "assets"), Path.Combine(copy, "assets"));
            double seconds = Run(copy);
            return new Measurement($"{seconds:0.0} s", "60 s", seconds <= 60);
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    public static Measurement Idle()
    {
        Run(Repository);
        double[] times = [.. Enumerable.Range(0, 5).Select(_ => Run(Repository)).Order()];
        return new Measurement($"{times[2]:0.00} s", "1 s", times[2] <= 1);
    }

    static string Repository => Path.GetFullPath(Path.Combine(Resources.Folder, "..", ".."));

    static double Run(string root)
    {
        long start = Stopwatch.GetTimestamp();
        string baker = Path.Combine(Repository, "artifacts", "bin", "Bake", "release", "Bake.dll");
        using Process process = Process.Start(new ProcessStartInfo("dotnet", [baker, root]) { RedirectStandardOutput = true })!;
        string output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? Stopwatch.GetElapsedTime(start).TotalSeconds : throw new InvalidOperationException(output);
    }

    static void CopyFolder(string from, string to)
    {
        foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }
}
