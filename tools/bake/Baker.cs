using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Bake;

/// <summary>Runs the steps whose files have changed.</summary>
public static class Baker
{
    const string StampName = "stamp";

    public static string FindRoot()
    {
        DirectoryInfo? folder = new(AppContext.BaseDirectory);
        while (folder != null && !Directory.Exists(Path.Combine(folder.FullName, "assets"))) folder = folder.Parent;
        return folder?.FullName ?? throw new DirectoryNotFoundException("No folder assets/ above the baker.");
    }

    public static bool Run(string root, Step[] steps)
    {
        string baked = Path.Combine(root, "artifacts", "baked");
        Directory.CreateDirectory(baked);
        using FileStream turn = WaitForTurn(Path.Combine(baked, "lock"));
        bool allWell = true;
        foreach (Step step in steps) allWell &= Run(step, root, Path.Combine(baked, step.Name));
        return allWell;
    }

    static bool Run(Step step, string root, string output)
    {
        string assets = Path.Combine(root, "assets");
        string code = Path.Combine(root, "tools", "bake", step.Name), format = Path.Combine(root, step.Format ?? "none");
        string fingerprint = Fingerprint([.. step.Inputs.Select(input => Path.Combine(assets, input)), code, format]);
        string stamp = Path.Combine(output, StampName);
        if (File.Exists(stamp) && File.ReadAllText(stamp) == fingerprint) return true;

        long start = Stopwatch.GetTimestamp();
        string fresh = output + ".new";
        DeleteFolder(fresh);
        Directory.CreateDirectory(fresh);
        try
        {
            step.Run(assets, fresh);
        }
        catch (Exception fault) when (fault is BakeError or AggregateException)
        {
            IEnumerable<Exception> faults = (fault as AggregateException)?.Flatten().InnerExceptions ?? [fault];
            foreach (Exception each in faults) Console.WriteLine(each);
            DeleteFolder(fresh);
            return false;
        }

        File.WriteAllText(Path.Combine(fresh, StampName), fingerprint);
        DeleteFolder(output);
        Files.WhenFree(() => Directory.Move(fresh, output));
        Console.WriteLine($"Baked {step.Name} in {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
        return true;
    }

    /// <summary>Names and contents of all files in one short text.</summary>
    static string Fingerprint(string[] inputs)
    {
        using IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string input in inputs)
        {
            foreach (string file in File.Exists(input) ? [input] : Files.In(input, isDeep: true))
            {
                hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(Path.GetDirectoryName(input)!, file) + "\n"));
                hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
            }
        }

        return Convert.ToHexString(hash.GetHashAndReset());
    }

    /// <summary>Several builds may run at once; the second then finds everything done.</summary>
    static FileStream WaitForTurn(string path)
    {
        for (int tries = 0; ; tries++)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries < 3000)
            {
                Thread.Sleep(100);
            }
        }
    }

    static void DeleteFolder(string path)
    {
        if (Directory.Exists(path)) Files.WhenFree(() => Directory.Delete(path, recursive: true));
    }
}
