using static Quillotar.SavedDataManager.GameSnapshotController;

namespace Quillotar.SavedDataManager;

/// <summary>
/// The files of snapshots. Whatever takes more than one step happens in a workshop beside them, and one change of a folder's name makes it
/// count. So whenever the game is killed, the next start finds all of the old or all of the new.
/// </summary>
static class SnapshotFiles
{
    /// <summary>A name that no snapshot can have.</summary>
    const string WorkshopName = ".workshop";

    /// <summary>What lies in the data folder and is no part of the saved data: the snapshots, what was fetched, and the mark of a running game.</summary>
    static readonly string[] files_exclude_paths =
    [
        FOLDER_NAME_GAME_SNAPSHOTS, "app_config", "cache/", "in use", "GoogleService-Info", "vungle_cache/", "no_backup/", ".DS_Store",
    ];

    static readonly EnumerationOptions everywhere = new()
    {
        RecurseSubdirectories = true,
        IgnoreInaccessible = false,
        AttributesToSkip = FileAttributes.ReparsePoint,
    };

    /// <summary>Told before each change on the disk. Tests look what a killed game would leave there.</summary>
    internal static Action? Changing { get; set; }

    /// <summary>Saved data that is complete and waits for the next start.</summary>
    static string Waiting => At("waiting");

    /// <summary>The same while it takes its place.</summary>
    static string Arriving => At("arriving");

    /// <summary>Complete snapshots that have yet to take the place of older ones.</summary>
    static string Frozen => At("frozen");

    /// <summary>Work that was not finished, or is no longer needed.</summary>
    static string Scraps => At("scraps");

    /// <summary>Finishes what was interrupted, and lets waiting saved data take the place of the old.</summary>
    /// <exception cref="IOException">The disk allows neither that nor the way back. The next start tries again.</exception>
    public static void TakeOver()
    {
        Try(PlaceFrozen);
        if (Directory.Exists(Waiting) || Directory.Exists(Arriving)) Exchange();
        Delete(Scraps);
    }

    /// <summary>Copies all saved data into a snapshot. One of the same name goes when the new one is complete.</summary>
    public static void Freeze(string name)
    {
        string made = CopySavedData();
        Directory.CreateDirectory(Frozen);
        Remove(Path.Combine(Frozen, name));
        Rename(made, Path.Combine(Frozen, name));
        PlaceFrozen();
    }

    /// <returns>A folder for work that is thrown away, with all saved data.</returns>
    public static string CopySavedData()
    {
        string copy = NewFolder();
        try
        {
            Copy(Folders.Data, copy);
            return copy;
        }
        catch
        {
            Remove(copy);
            throw;
        }
    }

    /// <summary>The folder's contents become the saved data with the next start. What lies in it is not changed.</summary>
    /// <exception cref="InvalidDataException">A game could not begin with it.</exception>
    public static void PrepareLoad(string folder)
    {
        string made = NewFolder(), contents = Path.Combine(made, "new");
        try
        {
            Copy(folder, contents);
            if (!SavedData.IsIn(contents)) throw new InvalidDataException("This is no saved data of this game, or it is damaged.");
            LetWait(made);
        }
        finally
        {
            Remove(made);
        }
    }

    /// <summary>The next start is the first one.</summary>
    public static void PrepareReset() => LetWait(NewFolder());

    /// <returns>An empty folder for work that is thrown away.</returns>
    public static string NewFolder() => Directory.CreateDirectory(Path.Combine(Scraps, Guid.NewGuid().ToString())).FullName;

    /// <summary>Deletes a folder, all of it or nothing.</summary>
    public static void Remove(string folder)
    {
        if (!Path.GetFullPath(folder).StartsWith(snapshots_folder_path + Path.DirectorySeparatorChar, StringComparison.Ordinal))
        {
            throw new IOException($"\"{folder}\" is no snapshot.");
        }

        if (!Directory.Exists(folder)) return;
        string scrap = Path.Combine(Scraps, Guid.NewGuid().ToString());
        Directory.CreateDirectory(Scraps);
        Rename(folder, scrap);
        Delete(scrap);
    }

    static string At(string name) => Path.Combine(snapshots_folder_path, WorkshopName, name);

    static void LetWait(string made)
    {
        Remove(Waiting);
        Rename(made, Waiting);
    }

    static void PlaceFrozen()
    {
        if (!Directory.Exists(Frozen)) return;
        foreach (string made in Directory.GetDirectories(Frozen))
        {
            string place = Path.Combine(snapshots_folder_path, Path.GetFileName(made));
            Remove(place);
            Rename(made, place);
        }
    }

    /// <summary>The old files go into the folder of the new ones, and then those take their place. Each step can be done again, or undone.</summary>
    static void Exchange()
    {
        string old = Path.Combine(Waiting, "old"), arrived = Path.Combine(Arriving, "new");
        try
        {
            if (Directory.Exists(Waiting))
            {
                Move(Folders.Data, old);
                Rename(Waiting, Arriving);
            }

            // They mirror the old saved data.
            Changing?.Invoke();
            Preferences.Erase();
            Move(arrived, Folders.Data);
            Remove(Arriving);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, Folders.Data, "exchanging the saved data");
            if (Directory.Exists(Arriving))
            {
                Move(Folders.Data, arrived);
                Rename(Arriving, Waiting);
            }

            Move(old, Folders.Data);
            Try(static () => Remove(Waiting));
        }
    }

    /// <returns>The saved data in a folder, as paths below it.</returns>
    static string[] FilesIn(string folder) => !Directory.Exists(folder) ? [] :
    [
        .. Directory.EnumerateFiles(folder, "*", everywhere).Select(path => Path.GetRelativePath(folder, path))
            .Where(static path => !Array.Exists(files_exclude_paths, path.Replace('\\', '/').Contains)),
    ];

    static void Copy(string from, string to) => ForEach(from, to, Files.Copy);

    static void Move(string from, string to) => ForEach(from, to, static (from, to) => File.Move(from, to, overwrite: true));

    static void ForEach(string from, string to, Action<string, string> work)
    {
        foreach (string path in FilesIn(from))
        {
            string target = Path.Combine(to, path);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            Changing?.Invoke();
            work(Path.Combine(from, path), target);
        }
    }

    static void Rename(string folder, string to)
    {
        Changing?.Invoke();
        Directory.Move(folder, to);
    }

    static void Delete(string scrap) => Try(() =>
    {
        if (!Directory.Exists(scrap)) return;
        Changing?.Invoke();
        Directory.Delete(scrap, recursive: true);
    });

    /// <summary>For what may as well happen at the next start.</summary>
    static void Try(Action work)
    {
        try { work(); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Exception(e, snapshots_folder_path); }
    }
}
