using Quillotar.Logging;
using Quillotar.Utils.Debug.Console;

namespace Quillotar.SavedDataManager;

/// <summary>
/// Freezes all that is saved under a name, and brings it back. What is brought back waits beside the saved data until the game has ended and
/// begun anew: so nothing that still runs can write over it.
/// </summary>
public static partial class GameSnapshotController
{
    public const string FOLDER_NAME_GAME_SNAPSHOTS = "game_snapshots";

    static readonly string[] reserved_names = ["CON", "PRN", "AUX", "NUL", "CONIN$", "CONOUT$"];

    /// <summary>Progress and results, for the user.</summary>
    public static event Action<Message>? MessageEvent;

    public static event Action<GameSnapshot>? OnSnapshotDeletedEvent;

    public static string snapshots_folder_path => Path.GetFullPath(Path.Combine(Folders.Data, FOLDER_NAME_GAME_SNAPSHOTS));

    /// <summary>Whether a snapshot can be called so: it is a plain folder name, and Windows does not keep it for itself.</summary>
    public static bool IsName(string name)
    {
        string stem = name.Split('.')[0].Trim().ToUpperInvariant();
        return !string.IsNullOrWhiteSpace(name)
            && name.Trim() == name && name[0] != '.' && name[^1] != '.'
            && name.IndexOfAny([.. Path.GetInvalidFileNameChars(), '/', '\\']) < 0
            && !Array.Exists(reserved_names, stem.Equals)
            && !(stem.Length == 4 && stem[..3] is "COM" or "LPT" && char.IsNumber(stem[3]));
    }

    /// <summary>Takes the place of a snapshot of the same name.</summary>
    public static async Task CreateSnapshot(string name, SnapshotStorageType kind)
    {
        if (!IsName(name)) VexaLogger.LogWarning($"\"{name}\" can be no name of a snapshot.");
        else if (kind == SnapshotStorageType.Local) CreateSnapshotLocal(name);
        else await CreateSnapshotOnline(name);
    }

    /// <summary>The game begins anew with it.</summary>
    public static void Load(GameSnapshot snapshot)
    {
        if (snapshot.storage_type == SnapshotStorageType.Local) LoadLocal(snapshot);
        else LoadOnline(snapshot);
    }

    public static void RemoveSnapshot(GameSnapshot snapshot)
    {
        if (snapshot.storage_type == SnapshotStorageType.Local) RemoveSnapshotLocal(snapshot);
        else RemoveSnapshotOnline(snapshot);
    }

    public static async Task<List<GameSnapshot>> GetSnapshots(SnapshotStorageType kind) =>
        kind == SnapshotStorageType.Local ? GetLocalSnapshots() : await GetOnlineSnapshots();

    /// <summary>The game begins anew, as on the first day.</summary>
    public static void ResetSavedData()
    {
        if (Try("Failed resetting saved data. Check console for details.", SnapshotFiles.PrepareReset)) Restart("Saved data resetted");
    }

    /// <summary>Before anything is read: what was to be brought back takes the place of the saved data.</summary>
    /// <exception cref="IOException">The disk allows neither that nor the way back. The next start tries again.</exception>
    public static void TakeOver() => SnapshotFiles.TakeOver();

    /// <returns>None where there is no such snapshot.</returns>
    public static GameSnapshot? GetLocalSnapshot(string name)
    {
        DirectoryInfo folder = new(Path.Combine(snapshots_folder_path, name));
        return folder.Exists ? Describe(folder) : null;
    }

    static GameSnapshot Describe(DirectoryInfo folder) =>
        new(SnapshotStorageType.Local, folder.CreationTime, folder.Name, folder.FullName);

    static List<GameSnapshot> GetLocalSnapshots()
    {
        try
        {
            DirectoryInfo folder = new(snapshots_folder_path);
            if (!folder.Exists) return [];
            return [.. folder.EnumerateDirectories().Where(static snapshot => snapshot.Name[0] != '.').Select(Describe)];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VexaLogger.LogException(e);
            return [];
        }
    }

    static void CreateSnapshotLocal(string name) => Try("Failed creating snapshot. Check console for details.", () =>
    {
        SaveAll();
        SnapshotFiles.Freeze(name);
    });

    /// <summary>What the running game has in memory belongs to a snapshot too.</summary>
    static void SaveAll()
    {
        if (!SavedData.Save() || !SavedData.WaitForWrites()) throw new IOException("What is to be frozen does not reach the disk.");
    }

    static void LoadLocal(GameSnapshot snapshot)
    {
        if (!Directory.Exists(snapshot.path))
        {
            string text = $"Failed loading '{snapshot.name}' snapshot. Path doesn't exist.";
            VexaLogger.LogWarning(text);
            Tell(text, Message.Type.Warning);
        }
        else if (Try($"Failed to load '{snapshot.name}'", () => SnapshotFiles.PrepareLoad(snapshot.path)))
        {
            Restart($"Loaded '{snapshot.name}'");
        }
    }

    static void RemoveSnapshotLocal(GameSnapshot snapshot)
    {
        try
        {
            SnapshotFiles.Remove(snapshot.path);
            OnSnapshotDeletedEvent?.Invoke(snapshot);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VexaLogger.Log("GameSnapshotController:RemoveSnapshot, Failed removing snapshot directory. Reason: " + e.Message);
            Tell("Failed removing snapshot directory. Check console for details.", Message.Type.Error);
        }
    }

    /// <param name="failure">What the user hears when the disk or the data does not allow it.</param>
    static bool Try(string failure, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            VexaLogger.LogException(e);
            Tell(failure, Message.Type.Error);
            return false;
        }
    }

    static void Restart(string text)
    {
        Tell(text, Message.Type.Success);
        World.WantsRestart = true;
    }

    static void Tell(string text, Message.Type type) => MessageEvent?.Invoke(new Message(text, type));

    /// <summary>Something for the user to read.</summary>
    public readonly record struct Message(string text, Message.Type type)
    {
        public enum Type
        {
            Info,
            Success,
            Warning,
            Error,
        }

        public Colour GetTextColor() => type switch
        {
            Type.Success => ConsoleControls.Green,
            Type.Warning => ConsoleControls.Yellow,
            Type.Error => ConsoleControls.Red,
            _ => Colour.White,
        };
    }
}
