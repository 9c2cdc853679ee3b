using System.Diagnostics;
using Engine;
using Quillotar;

namespace Bench;

/// <summary>
/// A process saves without a pause and is killed at any moment; its disk fills up, and its files are damaged one after the other.
/// Every new start must find all of what was reported saved last, or all of what was saved before where the newest file was damaged.
/// </summary>
static class SavesBench
{
    /// <summary>What the writing process is called with, before its folder.</summary>
    public const string Writer = "saves-writer";

    const int Kills = 300;
    const int Keys = 100;

    static readonly string[] files =
    [
        "data/saved_data.json", "data/saved_data_temp.json", "data/saved_data_backup.json",
        "preferences/preferences.json", "preferences/preferences_backup.json",
    ];

    public static Measurement Run()
    {
        string folder = Directory.CreateTempSubdirectory("saves").FullName;
        Random random = new(1);
        int damaged = 0, fullDisks = 0, reported = 0;
        string? loss = null;
        for (int kill = 0; kill <= Kills && loss is null; kill++)
        {
            // Every third kill is followed by damage to the next file in turn, every tenth start meets a full disk, and every
            // seventh is killed before it has come up.
            int least = reported;
            int turn = kill / 3 % files.Length;
            if (kill % 3 == 2 && Damage(Path.Combine(folder, files[turn]), random))
            {
                damaged++;
                if (turn == 0) least--;
            }

            bool isFull = kill % 10 == 9;
            if (isFull) fullDisks++;
            bool isEarly = kill % 7 == 3;
            (int? found, int saved, string said) = StartAndKill(folder, isFull, isEarly, random.Next(120));
            if (!isEarly && (found is null || found < least)) loss = $"start {kill + 1} came up with \"{said}\" instead of state {least}";
            reported = Math.Max(saved, found ?? least);
        }

        Directory.Delete(folder, recursive: true);
        string figure =
            $"{Kills} kills, {damaged} damaged files, {fullDisks} full disks, {Kills + 1} starts, {(loss is null ? 0 : 1)} losses";
        return new Measurement(loss is null ? figure : $"{figure}: {loss}", "no loss", loss is null);
    }

    /// <summary>The process that is killed: says which state it has found, and then each that is safely on the disk.</summary>
    public static int Write(string folder)
    {
        Folders.Data = Path.Combine(folder, "data");
        Folders.Preferences = Path.Combine(folder, "preferences");
        SavedData.Init();
        int state = SavedData.GetInt("key0");
        bool isWhole = Enumerable.Range(0, Keys).All(i => SavedData.GetInt("key" + i) == state)
            && Enumerable.Range(Math.Max(1, state - 2), 5).All(other => SavedData.HasKey("only" + other) == (other == state));
        Console.WriteLine(isWhole ? $"found {state}" : "a mixture of states");
        while (isWhole)
        {
            SavedData.DeleteKey("only" + state);
            SavedData.SetInt("only" + ++state, 1);
            for (int i = 0; i < Keys; i++) SavedData.SetInt("key" + i, state);
            SavedData.Save();
            if (SavedData.WaitForWrites()) Console.WriteLine($"saved {state}");
        }

        return 1;
    }

    /// <param name="isEarly">The time runs from the start of the process, not from its first words.</param>
    static (int? Found, int Saved, string Said) StartAndKill(string folder, bool isFull, bool isEarly, int milliseconds)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Bench");

        // A full disk takes the beginning of a file and refuses the rest, and so does a limit to its size.
        ProcessStartInfo start = isFull && !OperatingSystem.IsWindows()
            ? new ProcessStartInfo("bash", ["-c", "trap '' XFSZ; ulimit -f 50; exec \"$@\"", "bash", program, Writer, folder])
            : new ProcessStartInfo(program, [Writer, folder]);
        start.Environment["DOTNET_EnableWriteXorExecute"] = "0"; // the runtime would need a large file of its own for it
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        using Process process = Process.Start(start)!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        string said = isEarly ? "" : process.StandardOutput.ReadLine() ?? "nothing";
        Thread.Sleep(milliseconds);
        process.Kill();
        string[] lines = process.StandardOutput.ReadToEnd().Split('\n');
        process.WaitForExit();

        // The last line may have been cut off by the kill.
        string? last = lines.SkipLast(1).LastOrDefault(static line => line.StartsWith("saved ", StringComparison.Ordinal));
        int? found = said.StartsWith("found ", StringComparison.Ordinal) ? int.Parse(said["found ".Length..]) : null;
        return (found, last is null ? 0 : int.Parse(last["saved ".Length..]), said);
    }

    /// <returns>False when there is no such file.</returns>
    static bool Damage(string path, Random random)
    {
        if (!File.Exists(path)) return false;
        byte[] bytes = File.ReadAllBytes(path);
        switch (random.Next(4))
        {
            case 0:
                File.Delete(path);
                break;
            case 1:
                File.WriteAllBytes(path, []);
                break;
            case 2:
                File.WriteAllBytes(path, bytes[..random.Next(Math.Min(bytes.Length, 5000))]);
                break;
            default:
                random.NextBytes(bytes.AsSpan(0, bytes.Length / 2));
                File.WriteAllBytes(path, bytes);
                break;
        }

        return true;
    }
}
