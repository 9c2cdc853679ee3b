namespace Engine;

/// <summary>
/// What the baker has made of the assets, by path without file ending. Everything is loaded once and shared. What is missing is
/// none, with one line in the log; checks find its name in <see cref="Missing"/>.
/// </summary>
public static partial class Resources
{
    static readonly SortedSet<string> missing = new(StringComparer.Ordinal);
    static readonly Dictionary<string, string?> texts = [];

    /// <summary>Names that were asked for and do not exist.</summary>
    public static IReadOnlyCollection<string> Missing => missing;

    /// <summary>The folder of baked files: beside the program where the game is installed, else that of the build.</summary>
    public static string Folder { get; } = FindFolder();

    /// <summary>The paths of all text files in a folder, by name: "levels/golf" stands for assets/levels/golf/.</summary>
    public static string[] TextsIn(string folder) =>
        [.. Files.In(Path.Combine(Folder, "text", folder)).Select(file => $"{folder}/{Path.GetFileName(file)}")];

    /// <summary>A text file below assets/text/, or "levels/..." below assets/. It may be missing.</summary>
    public static string? Text(string path)
    {
        if (texts.TryGetValue(path, out string? text)) return text;
        string file = Path.Combine(Folder, "text", path);
        return texts[path] = File.Exists(file) ? File.ReadAllText(file) : null;
    }

    /// <summary>Notes a name that does not exist, and answers none.</summary>
    internal static T? ReportMissing<T>(string kind, string path) where T : class
    {
        if (missing.Add($"{kind} {path}")) Log.Warning($"There is no {kind} \"{path}\".");
        return null;
    }

    static string FindFolder()
    {
        string beside = Path.Combine(AppContext.BaseDirectory, "baked");
        if (Directory.Exists(beside)) return beside;
        for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string built = Path.Combine(folder.FullName, "artifacts", "baked");
            if (Directory.Exists(built)) return built;
        }

        return beside;
    }
}
