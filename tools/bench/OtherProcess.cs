using System.Diagnostics;

namespace Bench;

/// <summary>This program once more: there is one game to a process, and many are measured at once.</summary>
static class OtherProcess
{
    /// <summary>For what would take half an hour otherwise.</summary>
    public static ParallelOptions All { get; } = new() { MaxDegreeOfParallelism = Environment.ProcessorCount };

    /// <summary>So that whoever works on this machine meanwhile still can.</summary>
    public static ParallelOptions Some { get; } = new() { MaxDegreeOfParallelism = Math.Max(1, (Environment.ProcessorCount / 2) - 1) };

    /// <returns>What it has printed, and how it ended.</returns>
    public static (string[] Lines, int ExitCode) Run(params string[] arguments)
    {
        ProcessStartInfo start = new(Path.Combine(AppContext.BaseDirectory, "Bench"), arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using Process process = Process.Start(start)!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        string[] lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        return (lines, process.ExitCode);
    }
}
